namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>How banners look.</summary>
public interface IAdDisplayOptions
{
    BannerSize BannerAdSize { get; }
    BannerPosition BannerPosition { get; }
    Color BannerBackgroundColor { get; }
}
