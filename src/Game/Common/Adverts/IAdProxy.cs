namespace Game;

/// <summary>The few things that the game wants of adverts.</summary>
public interface IAdProxy
{
    /// <summary>Also comes, inside of <see cref="ShowInterstitialAd"/>, when there was none to show.</summary>
    event EventHandler? InterstitialClosed;

    /// <summary>In pixels; 0 without banners.</summary>
    float BannerHeight { get; }

    bool InterstitialLoaded { get; }

    void Initialize();
    void ShowInterstitialAd();
    void ShowBannerAd();
    void HideBannerAd();
}
