namespace Vuro.ToolKit.AdvertisementService.AdMob.Extensions;

public static class BannerEnumsExtensions
{
    public static AdSize ToAdMobAdSize(this BannerSize self) => self switch
    {
        AdaptiveBannerSize adaptive => new AdSize(BannerAdSize.Adaptive, adaptive.Width),
        { BannerType: >= BannerAdSize.Banner and <= BannerAdSize.SmartBanner } => new AdSize(self.BannerType),
        _ => throw new ArgumentOutOfRangeException(nameof(self), self.BannerType, null),
    };

    /// <summary>The SDK knows the same places, and no other.</summary>
    public static BannerPosition ToAdMobAdPosition(this BannerPosition self) =>
        Enum.IsDefined(self) ? self : throw new ArgumentOutOfRangeException(nameof(self), self, null);
}
