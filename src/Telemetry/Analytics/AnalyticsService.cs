using Vuro.ToolKit.Core.Configuration.AnalyticsKeys.Extensions;

namespace Vuro.ToolKit.Analytics;

/// <summary>Reports what happens in the program, for code that is handed no services.</summary>
public static class AnalyticsService
{
    public static readonly ILog Log = LogFactory.Create(typeof(AnalyticsService));

    static AnalyticsService() => StaticState.OnReset(static () => Instance = null);

    /// <summary>None until the services have started; events that come earlier are lost.</summary>
    public static AnalyticsServiceInstance? Instance { get; private set; }

    public static void SetInstance(AnalyticsServiceInstance? instance) => Instance = instance;

    public static void TrackEvent(IAnalyticsEvent @event)
    {
        if (IsThere()) Instance!.TrackEvent(@event);
    }

    public static void TrackEvent(AnalyticsKey @event, IDictionary<string, object?> parameters)
    {
        if (IsThere()) Instance!.TrackEvent(@event, parameters);
    }

    /// <summary>An event with the one parameter "value".</summary>
    public static void TrackEvent(AnalyticsKey @event, string value) =>
        TrackEvent(@event, new Dictionary<string, object?> { ["value"] = value });

    /// <param name="event">The text of a key, such as "app_gp_menu".</param>
    public static void TrackEvent(string @event, IDictionary<string, object?> parameters) =>
        TrackEvent(@event.AsAnalyticsKey(), parameters);

    private static bool IsThere()
    {
        if (Instance != null) return true;
        Log.Error("AnalyticsService TrackEvent fail.\r\nBefore using analytics service initialize it\r\nMore details see at README.md");
        return false;
    }
}
