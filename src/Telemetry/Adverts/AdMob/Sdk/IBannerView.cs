namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <summary>Loads anew by itself from time to time.</summary>
public interface IBannerView : IAdView
{
    float HeightInPixels { get; }
    float WidthInPixels { get; }
    void Hide();
    void SetPosition(BannerPosition position);
    void SetPosition(int x, int y);
}
