namespace Vuro.ToolKit.Analytics;

/// <summary>Decides for all clients which of them gets an event.</summary>
public interface ICommonAnalyticsFilter
{
    bool Accepts(IAnalyticsClient? clientSettingClient, AnalyticsKey @event, IDictionary<string, object?>? parameters);
    bool Accepts(IAnalyticsClient? clientSettingClient, IAnalyticsEvent @event);
}
