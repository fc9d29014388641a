namespace Vuro.ToolKit.AdvertisementService.Interfaces;

public interface IBannerAdDescription
{
    BannerAdSize Size { get; }
    BannerPosition Position { get; }
    Color BackgroundColor { get; }
    float HeightInPixels { get; }
    float WidthInPixels { get; }
}
