namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>An event for AppsFlyer and nobody else.</summary>
public interface IAppsFlyerAnalyticsEvent : IAnalyticsEvent;
