using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.Analytics.AppsFlyer;

/// <summary>Starts AppsFlyer from a scene, once in a run. On Android its client does so.</summary>
public sealed class AppsFlyerInitializator : Behaviour
{
    private static readonly ILog Logger = LogFactory.CreateFor<AppsFlyerInitializator>();

    [Inject] private readonly AppSettings appSettings = null!;
    [Inject] private readonly IAppsFlyer appsFlyer = null!;
    [Inject, Id("analytics_id_vuro")] private readonly IAnalyticsId analyticsId = null!;

    static AppsFlyerInitializator() => StaticState.OnReset(static () => IsInitialized = false);

    public static bool IsInitialized { get; private set; }

    protected override void Wake()
    {
        if (IsInitialized || Host.Device.Platform == RunningPlatform.Android) return;
        IsInitialized = true;
        Object.SurviveSceneLoads();
        appsFlyer.SetCustomerUserId(analyticsId.AnalyticsId ?? "");
        appsFlyer.Start(appSettings.appInfo.AppsFlyerKey, appSettings.appInfo.AppId);
        Logger.Info("AppsFlyer: VuroID = {0}", analyticsId.AnalyticsId);
        Logger.Info("AppsFlyer: AppID = {0}", appSettings.appInfo.AppId);
    }
}
