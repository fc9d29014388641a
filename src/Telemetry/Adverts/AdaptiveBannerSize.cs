namespace Vuro.ToolKit.AdvertisementService;

/// <summary>A banner as wide as asked for, whose height suits the screen.</summary>
/// <param name="width">In pixels; -1 is the whole screen.</param>
public sealed class AdaptiveBannerSize(int width = -1, int height = 0, AdSizeType size = AdSizeType.Adaptive) : BannerSize(BannerAdSize.Adaptive, size)
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
}
