namespace Game;

/// <summary>No adverts; whoever waits for the end of one goes on at once.</summary>
public sealed class DummyProxy : IAdProxy
{
    public event EventHandler? InterstitialClosed;

    public float BannerHeight => 0;
    public bool InterstitialLoaded => false;

    public void Initialize() { }
    public void ShowInterstitialAd() => InterstitialClosed.Raise(this, EventArgs.Empty);
    public void ShowBannerAd() { }
    public void HideBannerAd() { }
}
