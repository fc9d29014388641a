namespace Vuro.ToolKit.Analytics;

/// <summary>Decides which events one client gets.</summary>
public interface IAnalyticsFilter
{
    bool Accepts(AnalyticsKey @event, IDictionary<string, object?>? args);
    bool Accepts(IAnalyticsEvent @event);
}
