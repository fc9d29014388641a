using _GAME.Common.Scripts.Advertisement;
using Vuro.Engine;
using Vuro.Engine.Tests;
using Vuro.Scenes;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Core.Configuration.Analytics.Common;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.Enums;

namespace Game.Tests;

public class ToolKitInstallerTests : EngineTest
{
    private sealed class NeedsServices : Behaviour
    {
        [Inject] public readonly AdvertisementHelper Adverts = null!;
        [Inject] public readonly IPerformanceService Performance = null!;
        [Inject] public readonly ICrossPromoLoader OtherApps = null!;
    }

    private void AssertNothingWentWrong() =>
        Assert.DoesNotContain(Logged, l => l.Level is EngineLogLevel.Error or EngineLogLevel.Exception or EngineLogLevel.Assert);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void All_services_start_on_a_fresh_and_on_a_used_folder(bool isDebugBuild)
    {
        var folder = DataFolder.Path;
        ToolKitInstaller.Start();
        FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
        AssertNothingWentWrong();
        Restart(folder);

        Directory.CreateDirectory(Path.Combine(folder, "remote"));
        File.WriteAllText(Path.Combine(folder, "remote", "firebase.json"), """{"app_ad_InterstitialSettings": "Start", "kwil_ca_analyticsEnabled": true}""");
        for (var launch = 2; launch <= 6; launch++)
        {
            Host.IsDebugBuild = isDebugBuild;
            ToolKitInstaller.Start();
            var services = ServiceContainer.Project!;
            Assert.Equal(launch, services.Resolve<KwilSomeAnalytics>().GameLaunchCount);
            Assert.NotEqual(QuentaAppUILang.none, AppState.instance.currentLang);
            FramesUntil(() => services.Resolve<IRemoteConfiguration>().IsInitialized);
            Assert.Equal("Start", RemoteConfig.GetString(PrefNames.RS.InterstitialSettings));
            Frames(60);

            ServicesInstaller.InstallBindings();
            var component = new SceneObject("Screen").AddComponent<NeedsServices>();
            Assert.Equal(0.5f, component.Performance.PaintableResolutionScale);
            Assert.Equal(0, component.Adverts.BannerHeight);
            Assert.Empty(component.OtherApps.GetIconCopiesForCurrentLanguage());
            var isHome = false;
            component.Adverts.TryShowInterstitialAd(InterstitialSource.Start, () => isHome = true);
            Assert.True(isHome);
            AssertNothingWentWrong();
            Restart(folder);
        }
    }

    private void Restart(string folder)
    {
        GameLoop.Quit();
        GameLoop.Reset();
        DataFolder.Path = folder;
        EngineLog.Handler = Logged.Add;
    }
}
