namespace Vuro.ToolKit.AdvertisementService;

public class BannerSize(BannerAdSize bannerType, AdSizeType size = AdSizeType.Standard)
{
    public BannerAdSize BannerType { get; set; } = bannerType;
    public AdSizeType Size { get; set; } = size;

    public static implicit operator BannerSize(BannerAdSize bannerType) => new(bannerType);
}

/// <summary>A banner as wide as asked for, whose height suits the screen.</summary>
/// <param name="width">In pixels; -1 is the whole screen.</param>
public sealed class AdaptiveBannerSize(int width = -1, int height = 0, AdSizeType size = AdSizeType.Adaptive) : BannerSize(BannerAdSize.Adaptive, size)
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
}
