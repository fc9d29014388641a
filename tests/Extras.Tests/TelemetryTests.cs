using _GAME.Common.Scripts.Advertisement;
using Vuro.ToolKit.AdvertisementService;
using Vuro.ToolKit.AdvertisementService.Inject;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.AdvertisementService.Services;
using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.Analytics.AppsFlyer;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Game.Tests;

/// <summary>What other games may use around reports and adverts.</summary>
public sealed class TelemetryTests : EngineTest
{
    [Fact]
    public void Code_that_is_handed_no_services_finds_those_for_adverts()
    {
        Assert.Throws<InvalidOperationException>(AdvertisementServiceLocator.ServiceFor<IAdService>);
        ToolKitInstaller.Start(bindFirst: static container => container.DiAdService().BindLegacyAdService());
        var service = ServiceContainer.Project!.Resolve<IAdService>();
        Assert.Same(service, AdvertisementServiceLocator.ServiceFor<IAdService>());
        Assert.Same(service, ObsoleteAdService.instance!.DefaultInstance);

        Assert.Empty(AdvertisementServiceLocator.ServicesFor<string>());
        AdvertisementServiceLocator.RegisterForGroup("a");
        AdvertisementServiceLocator.RegisterForGroup("b");
        Assert.Equal(["a", "b"], AdvertisementServiceLocator.ServicesFor<string>());
    }

    [Fact]
    public void Without_adverts_the_way_home_is_free()
    {
        ToolKitInstaller.Start();
        var (helper, arrived) = (new AdvertisementHelper(ServiceContainer.Project!.Resolve<IRemoteConfiguration>(), new DummyProxy()), false);
        Assert.True(helper.TryShowInterstitialAd(InterstitialSource.Finish, () => arrived = true));
        Assert.True(arrived);
    }

    [Fact]
    public void A_scene_starts_attribution_once_and_not_on_android()
    {
        ToolKitInstaller.Start();
        AddInitializator();
        Assert.False(AppsFlyerInitializator.IsInitialized);
        Host.Device = Host.Device with { Platform = RunningPlatform.Ios };
        AddInitializator();
        AddInitializator();
        Assert.True(AppsFlyerInitializator.IsInitialized);
        Assert.Single(Logged, static l => l.Text.Contains("AppsFlyer: AppID = com."));
        var id = new AppsFlyerAnalyticsId(ServiceContainer.Project!.Resolve<IAppsFlyer>());
        Assert.True(id.Initialized);
        Assert.Equal(id.AnalyticsId, new LocalAppsFlyer().DeviceId);

        static void AddInitializator() => new SceneObject("Start").AddComponent<AppsFlyerInitializator>();
    }

    [Fact]
    public void An_event_passes_when_every_condition_accepts_it()
    {
        var (key, few) = (new AppAnalyticsKey("sc", "menu"), new Dictionary<string, object?> { ["a"] = 1 });
        Assert.True(new EventFilter().Accepts(key, few));
        Assert.True(new EventFilter((k, _) => k == key, (_, args) => args!.Count == 1).Accepts(key, few));
        Assert.False(new EventFilter((_, _) => true, (_, args) => args!.Count > 1).Accepts(key, few));
        Assert.False(new EventFilter((_, args) => args!["b"] == null).Accepts(key, few));
        Assert.Contains("fail", Assert.Single(Logged).Text);
    }
}
