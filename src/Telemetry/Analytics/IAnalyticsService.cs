namespace Vuro.ToolKit.Analytics;

/// <summary>Reports what happens in the program.</summary>
public interface IAnalyticsService
{
    void TrackEvent(IAnalyticsEvent @event);

    /// <param name="parameters">Empty for an event that says all by its name.</param>
    void TrackEvent(AnalyticsKey @event, IDictionary<string, object?> parameters);
}
