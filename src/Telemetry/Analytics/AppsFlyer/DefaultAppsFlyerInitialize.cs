/*
 * Starts AppsFlyer as soon as Initialize is called, without further conditions.
 */
namespace Vuro.ToolKit.Analytics.AppsFlyer;

public sealed class DefaultAppsFlyerInitialize(IAppsFlyer appsFlyer) : IAppsFlyerAnalyticsInitialize
{
    public void Initialize() => appsFlyer.Start();
}
