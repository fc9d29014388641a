namespace Vuro.ToolKit.AdvertisementService;

public class BannerSize(BannerAdSize bannerType, AdSizeType size = AdSizeType.Standard)
{
    public BannerAdSize BannerType { get; set; } = bannerType;
    public AdSizeType Size { get; set; } = size;

    public static implicit operator BannerSize(BannerAdSize bannerType) => new(bannerType);
}
