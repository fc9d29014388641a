/*
 * Takes events either as a key with optional parameters or as one self-describing object.
 */
namespace Vuro.ToolKit.Analytics;

/// <summary>One receiver of events.</summary>
public interface IAnalyticsClient
{
    IAnalyticsFilter? Filter { get; }
    void Initialize();
    void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args);
    void TrackEvent(IAnalyticsEvent @event);
}
