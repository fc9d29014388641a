using Vuro.ToolKit.Analytics;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>The reports about other apps, and the names of all remote values about them.</summary>
public static class CPAnalytics
{
    private const string Topic = "cp";

    private static readonly ILog Logger = LogFactory.Create(typeof(CPAnalytics));

    public static string IconEvent { get; } = CreateStoreSpecificKey("icon");

    /// <summary>About the gallery with one banner.</summary>
    public static string BannerCustomEvent { get; } = CreateStoreSpecificKey("bannerCustom");

    /// <summary>About the scrolling gallery.</summary>
    public static string BannerScrollEvent { get; } = CreateStoreSpecificKey("bannerScroll");

    /// <summary>About a banner that comes by itself, like an advert.</summary>
    public static string BannerAdsEvent { get; } = CreateStoreSpecificKey("bannerAds");

    public static AnalyticsKey CreateStoreSpecificAnalyticsKey(string key) => new KwilAnalyticsKey(Topic, key).SetStore();
    public static string CreateStoreSpecificKey(string key) => CreateStoreSpecificAnalyticsKey(key).ToString();
    public static AnalyticsKey CreateTestStoreSpecificAnalyticsKey(string key) => CreateStoreSpecificAnalyticsKey(key).MarkAsTest();
    public static string CreateTestStoreSpecificKey(string key) => CreateTestStoreSpecificAnalyticsKey(key).ToString();

    /// <summary>An event without a name or parameters is dropped.</summary>
    public static void SendEvent(string? eventName, IDictionary<string, object?>? eventData, bool canLog = false)
    {
        var isComplete = !string.IsNullOrEmpty(eventName) && eventData is { Count: > 0 };
        if (canLog)
        {
            if (string.IsNullOrEmpty(eventName)) Logger.Error("can't send anything, because event name is empty.");
            else if (!isComplete) Logger.Error("can't send anything, because there are no parameters to work with. Event name: {0}", eventName);
            else
                Logger.Info($"custom event = '{eventName}', {eventData!.Count} parameter(s): "
                    + string.Concat(eventData.Select(d => $"\n     * parameter = '{d.Key}', value = '{d.Value}'")));
        }
        if (isComplete) AnalyticsService.TrackEvent(eventName!, eventData!);
    }
}
