using _GAME.Common.Scripts.Advertisement;
using Game;
using Vuro.ToolKit.AdvertisementService;
using Vuro.ToolKit.AdvertisementService.AdMob.Configurations;
using Vuro.ToolKit.AdvertisementService.Defaults;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.AdvertisementService.Models.Remotes;
using Vuro.ToolKit.Analytics.Firebase;
using Vuro.ToolKit.Core.Configuration.Analytics.Common;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.Preferences.Remote.Engine.Config;
using Vuro.ToolKit.Preferences.Remote.Firebase;

namespace Vuro.Installers;

/// <summary>Binds all services of the program. They start in the order in which they stand here.</summary>
/// <param name="hasAdverts">Shows plain adverts of the program's own.</param>
public sealed class ToolKitInstaller(ServiceContainer container, bool hasAdverts)
{
    /// <summary>Which values of the remote-config service the program gets.</summary>
    private const string EngineRemoteDevEnvironment = "3d0e6c1a-52b7-4c0f-9a4e-7f1b8d2c6e05";
    private const string EngineRemoteProdEnvironment = "b94f7a20-1c3d-4e58-8b6a-0d5e9f7c2a13";

    /// <summary>In milliseconds.</summary>
    private const int AnrTimeout = 4500;

    /// <summary>Starts all services; scenes may be loaded from then on.</summary>
    /// <param name="bindFirst">Binds the services of a program around the game.</param>
    public static void Start(bool hasAdverts = false, Action<ServiceContainer>? bindFirst = null)
    {
        var container = new ServiceContainer();
        bindFirst?.Invoke(container);
        new ToolKitInstaller(container, hasAdverts).InstallBindings();
        ServiceContainer.Project = container;
        Components.Inject = container.Inject;
        container.Start();
    }

    /// <summary>Reads a record and writes one, before there is a data folder: the first of each takes a service 40 ms.</summary>
    public static void WarmUp()
    {
        _ = PrjSettings.Load();
        new StringDictionaryData().SaveToString();
    }

    public void InstallBindings()
    {
        container.BindAnrLogsUploader(AnrTimeout);
        var analytics = new LocalFirebaseAnalytics();
        container.BindInstance<IFirebaseAnalytics>(analytics);
        analytics.SetUserProperty("isDebug", (LocalPrefs.GetInt("isDebug") == 1).ToString());
        container.Bind<IAdProxy>().To<AdvertisementProxy>();
        container.BindWithInterfaces<AdvertisementHelper>();
        container.BindEngineDispatcher();
        InstallLoggerBindings();
        container.BindFirebaseService();
        InstallConfigurationBindings();
        InstallAnalyticsBindings();
        container.DiGui().BindGui();
        container.DiStandardMenus().BindGameMenus().UseMeshUI();
        if (hasAdverts) container.DiCrossPromotion().BindCrossPromotion();
        else container.DiCrossPromotion().BindNoOtherApps();
        container.DiAppConfig().BindAppConfig().BindPrjSettings();
        container.DiAppState().BindAppState();
        ConfigureAdvertisement();
        container.DiMarketingSettings().BindDefaultMarketingSettings().BindTouchInstaller();
        container.DiStorageServices().BindAllServices().BindOutdatedSystem();
        if (hasAdverts) container.DiAppsIdentifiers().BindAppsIdentifiers();
    }

    private void InstallLoggerBindings()
    {
        var logger = container.DiLogger();
        if (Host.IsDebugBuild) logger.BindDebugConsoleFormatLog();
        // All other lines tell what a child did, which is nobody's business.
        else logger.BindReleaseFilter(LogLevel.Error);
        logger.BindLogger().BindCrashlytics();
    }

    private void InstallConfigurationBindings()
    {
        var remoteConfigService = new LocalRemoteConfigService();
        remoteConfigService.SetEnvironmentId(Host.IsDebugBuild ? EngineRemoteDevEnvironment : EngineRemoteProdEnvironment);
        container.BindInstance<IRemoteConfigService>(remoteConfigService);
        // A server without a single value counts as broken, and there need not be a file in its place.
        var values = hasAdverts ? OtherAppsStore.Open() : [];
        values[PrefNames.RS.InterstitialSettings.ToString()] = nameof(InterstitialSource.Finish);
        container.BindInstance<IFirebaseRemoteConfig>(new LocalFirebaseRemoteConfig(values));
        // The first one that has a value answers.
        container.BindConfigurationSource()
            .BindFirebaseRemoteProvider(new ProviderConfigurations { FetchTime = TimeSpan.Zero, ThrottledTimeout = TimeSpan.FromSeconds(5) })
            .BindEngineRemoteProvider()
            .ConfigurePreferencesRemoteConfig();
        container.DiSharePreferences().BindSharedPrefs();
    }

    private void InstallAnalyticsBindings()
    {
        container.BindSomeAnalytics();
        var analytics = container.DiAnalytics()
            .BindVuroAnalyticsId().BindCryptography()
            .BindSelfHosted().ConfigureSelfHosted()
            .BindFirebaseAnalytics().BindAppsFlyer().BindFirebaseAb();
        if (Host.IsDebugBuild) analytics.BindSimulated();
    }

    private void ConfigureAdvertisement()
    {
        container.DiAdService().RegisterDisplayOptions(new DefaultAdDisplayOptions()).BindAdService().AddGoogleMobileAds()
            .ConfigureGoogleMobileAds(new AdmobAdIds { App = "house", Interstitial = Units("house-interstitial"), Banner = Units("house-banner") });
        container.Configure(AdKeys.RemoteAdMainSettings, new MainSettings { Interstitial = true, Banner = true });
        container.Configure(AdKeys.RemoteAdRestrictions, new AdRestrictions());
        container.Configure(AdKeys.RemoteAdOptionalSettings, new AdOptionalSettings { AdLoadTimeout = 10 });
        container.BindInstance<IAdServiceStatus>(new AdsEnabledStatus(hasAdverts));
    }

    private static AdUnitId[] Units(string name) => [.. Enumerable.Range(1, 3).Select(rating => new AdUnitId { Id = $"{name}-{rating}", Rating = rating })];
}
