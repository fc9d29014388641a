using System.IO.Compression;
using Vuro.ToolKit.Core.Configuration.Analytics.Common;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.StorageServices.Data;
using Vuro.ToolKit.StorageServices.FileStorage.Audio;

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

    [Fact]
    public void A_normal_run_writes_down_no_more_than_its_crashes()
    {
        Host.IsDebugBuild = false;
        ToolKitInstaller.Start();
        FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
        AnalyticsManager.Survey.SendOpenSurvey();
        AnalyticsManager.Survey.SendAwswerForPage(SurveyPage.SurveyPageType.Age, "4");
        LogFactory.CreateFor<ToolKitInstallerTests>().Error("broken");
        var file = Path.Combine(DataFolder.Path, "crash-reports.log");
        FramesUntil(() => File.Exists(file) && File.ReadAllText(file).Contains("broken"));
        Assert.DoesNotContain(File.ReadAllLines(file), l => l.StartsWith("[D") || l.StartsWith("[I") || l.Contains("survey", StringComparison.OrdinalIgnoreCase));
    }

    [Theory]
    [InlineData(RunningPlatform.Ios)]
    [InlineData(RunningPlatform.WindowsStoreX64)]
    public void Nothing_is_missing_on_another_platform(RunningPlatform platform)
    {
        Host.Device = Host.Device with { Platform = platform };
        ToolKitInstaller.Start();
        ServicesInstaller.InstallBindings();
        _ = AudioBundle.Instance;
        Frames(10);
        AssertNothingWentWrong();
    }

    [Fact]
    public void The_chosen_language_and_its_words_are_still_there_in_the_next_run()
    {
        var folder = DataFolder.Path;
        using (var server = new LoopbackServer(static (_, _) => Words()))
        {
            Directory.CreateDirectory(Path.Combine(folder, "remote"));
            File.WriteAllText(Path.Combine(folder, "remote", "firebase.json"), JsonValues.Write(new Dictionary<string, string> { ["kwil_ss_ovhUrl"] = server.Url }));
            Start();
            AppState.instance.currentLang = QuentaAppUILang.ko;
            Assert.NotNull(Download().result);
            Assert.EndsWith("/E3D/app-files/release/zuna/google/audio/ko_1", Assert.Single(server.Asked));
        }
        Restart(folder);

        Start();
        Assert.Equal((QuentaAppUILang.ko, "Korean"), (AppState.instance.currentLang, Localisation.Language));
        var kept = Download();
        Assert.True(kept.isLoadedFromCache);
        Assert.NotNull(kept.result!.Load<AudioClip>("MAIN_01"));
        AssertNothingWentWrong();

        static void Start()
        {
            ToolKitInstaller.Start();
            FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
        }

        static DownloadingProgress Download()
        {
            var download = AudioLoader.GetAssetBundle(AppState.instance.currentLangStr, 1, 0)!;
            FramesUntil(() => download.isDone);
            return download;
        }
    }

    private static byte[] Words()
    {
        var content = new MemoryStream();
        using (var archive = new ZipArchive(content, ZipArchiveMode.Create))
            archive.CreateEntryFromFile(Path.Combine(ContentFolder.Path, "Resources/UI/Sounds/SingleClick.ogg"), "MAIN_01.ogg");
        return content.ToArray();
    }

    private void Restart(string folder)
    {
        GameLoop.Quit();
        GameLoop.Reset();
        DataFolder.Path = folder;
        EngineLog.Handler = Note;
    }
}
