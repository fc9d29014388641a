namespace Vuro.ToolKit.AdvertisementService;

/// <summary>The names under which adverts keep and find their values.</summary>
public static class AdKeys
{
    public const string Topic = "ad";

    /// <summary>By which filters find all lines about adverts.</summary>
    public const string LogTag = "I/Ads-ToolKit";

    public const string CountOfStartGame = "ad_CountOfStartGame";
    public const string BannerHeightInPixels = "ad_bannerHeightInPixels";
    public const string BannerWidthInPixels = "ad_bannerWidthInPixels";

    public static readonly AnalyticsKey RemoteAdMainSettings = new AdvertisementAnalyticsKey("mainSettings");
    public static readonly AnalyticsKey RemoteAdRestrictions = new AdvertisementAnalyticsKey("restrictions");
    public static readonly AnalyticsKey RemoteAdOptionalSettings = new AdvertisementAnalyticsKey("optionalSettings");
}
