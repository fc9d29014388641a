namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>Starts AppsFlyer once it knows the user.</summary>
public interface IAppsFlyerAnalyticsInitialize
{
    void Initialize();
}
