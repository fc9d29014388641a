/*
 * Adds AppsFlyer, its client and its filter to the analytics builder. The local AppsFlyer and the
 * default start are bound only if nothing else is, so bind replacements before calling
 * BindAppsFlyer.
 */
using Vuro.ToolKit.Analytics.Inject;

namespace Vuro.ToolKit.Analytics.AppsFlyer.Inject;

public static class AppsFlyerAnalyticsInject
{
    public static AnalyticsInject BindAppsFlyer(this AnalyticsInject builder)
    {
        var container = builder.Container;
        if (!container.IsBound<IAppsFlyer>()) container.Bind<IAppsFlyer>().To<LocalAppsFlyer>();
        if (!container.IsBound<IAppsFlyerAnalyticsInitialize>()) container.BindWithInterfaces<DefaultAppsFlyerInitialize>().AtStart();
        return builder.BindClient<AppsFlyerAnalyticsClient>().BindCommonFilter<AppsFlyerAnalyticsFiler>();
    }
}
