namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>AppsFlyer gets the events that are made for it, and everybody else gets all others.</summary>
public sealed class AppsFlyerAnalyticsFiler : ICommonAnalyticsFilter
{
    public bool Accepts(IAnalyticsClient? clientSettingClient, AnalyticsKey @event, IDictionary<string, object?>? parameters) =>
        clientSettingClient is not AppsFlyerAnalyticsClient;

    public bool Accepts(IAnalyticsClient? clientSettingClient, IAnalyticsEvent @event) =>
        clientSettingClient is AppsFlyerAnalyticsClient == @event is IAppsFlyerAnalyticsEvent;
}
