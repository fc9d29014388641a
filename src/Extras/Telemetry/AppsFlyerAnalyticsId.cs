namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>The name that AppsFlyer has for this device.</summary>
public sealed class AppsFlyerAnalyticsId(IAppsFlyer appsFlyer) : IAnalyticsId
{
    /// <summary>Never comes.</summary>
    public event Action<string?>? OnInitialized { add { } remove { } }

    public bool Initialized => AnalyticsId != "";
    public string AnalyticsId => appsFlyer.DeviceId;
}
