namespace Vuro.ToolKit.AdvertisementService.Fakes;

/// <summary>Never has an advert.</summary>
public sealed class FakeAdService : IAdService
{
    public AdSizeType BannerSize { get; set; }
    public BannerPosition BannerPosition { get; set; }

    public bool IsReadyAd(AdType adType) => false;
    public bool ShowAd(AdType adType) => false;
    public void HideBanner() { }
    public float GetBannerHeightInPixels() => -1;
    public float GetBannerWidthInPixels() => -1;
    public void OnApplicationPause(bool paused) { }
}
