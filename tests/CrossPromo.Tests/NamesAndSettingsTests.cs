using Vuro.ToolKit.CrossPromotion.Inject;
using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.CrossPromotion.Tests;

public sealed class NamesAndSettingsTests : PromoTest
{
    [Theory]
    [InlineData("google-prefab-zoo-ico-1005-2-en.bundle3d", "zoo", "zoo-ico", "google-prefab-#-ico-1005-2-en.bundle3d", "1005-2", 2, QuentaAppUILang.en)]
    [InlineData("google-prefab-zoo-banner-7-engb", "zoo", "zoo-banner", "google-prefab-#-banner-7-engb", "7", -1, QuentaAppUILang.enGB)]
    [InlineData("google-prefab-unicorn-banner-3-x-zhtw", "unicorn", "unicorn-banner", "google-prefab-#-banner-3-x-zhtw", "3-x", 0, QuentaAppUILang.zhTW)]
    public void A_bundle_name_can_be_taken_apart(string name, string tag, string tagAndType, string general, string code, int revision, QuentaAppUILang language)
    {
        Assert.Equal((tag, tagAndType, general), (StringUtils.GetAppTag(name), StringUtils.GetAppTagAndBundleType(name), StringUtils.GetBundleNameWithoutAppTag(name)));
        Assert.Equal((code, revision), (StringUtils.GetBundleVersion(name), StringUtils.GetBundleRevisionFromBundleName(name)));
        Assert.Equal(language, StringUtils.GetLangFromBundleName(name));
        Assert.Equal($"cp_loader_{tagAndType}-{language.ToString().ToLowerInvariant()}", StringUtils.GetBundleLoaderSceneObjectName(name));
    }

    [Theory]
    [InlineData("", true, true, "[0.5, 0.5]", "[1, 3]", true, 0.2f)]
    [InlineData("intro=0, bckg = 1,, switchDelay=2-5,bckgDelay=4-2", false, true, "[0.5, 0.5]", "[2, 4]", true, 0.2f)]
    [InlineData("intro=TRUE,switchDelay=2,bckgDelay=-,percents=150", true, true, "[2, 2]", "[1, 3]", true, 1f)]
    [InlineData("intro=yes,bckg=2,a=b=c,x=,tieToVisibility=false,percents=50", true, true, "[0.5, 0.5]", "[1, 3]", false, 0.2f)]
    [InlineData("bckg=0,switchDelay=9,percents=0", true, false, "[0.5, 0.5]", "[1, 3]", true, 0.01f)]
    public void Several_settings_travel_in_one_value(string value, bool intro, bool background, string pause, string pauses, bool isTied, float proportion)
    {
        Start(("kwil_cp_iconAnimation", value));
        var remote = Services.Resolve<CPAnimRemoteSettings>();
        Assert.Equal((isTied, proportion), (remote.tieIconAnimToVisibility, remote.visibilityProportion));
        var icon = remote.iconSettings;
        Assert.Equal((intro, background, pause, pauses), (icon.useIntro, icon.useBckg, $"{icon.switchDelay}", $"{icon.bckgDelay}"));
    }

    [Theory]
    [InlineData("", 0.5f, 1f, CPIconRemoteSettings.BoundsType.Visual)]
    [InlineData("percents=150,minTime=2.5,bounds=Collider", 1f, 2.5f, CPIconRemoteSettings.BoundsType.Collider)]
    [InlineData("percents=0,minTime=soon,bounds=collider", 0f, 1f, CPIconRemoteSettings.BoundsType.Visual)]
    public void When_an_icon_counts_as_seen_can_be_set_from_afar(string value, float proportion, float time, CPIconRemoteSettings.BoundsType bounds)
    {
        Start(("kwil_cp_iconAnalytics", value));
        var remote = Services.Resolve<CPIconRemoteSettings>();
        remote.ParseAnalyticsKey();
        Assert.Equal((proportion, time, bounds), (remote.visibilityProportion, remote.visibilityMinTime, remote.visibilityBoundsType));
        Assert.Equal(proportion > 0, remote.enableVisibilityAnalytics);
    }

    [Theory]
    [InlineData("""{"Session": 1}""", 1, true)]
    [InlineData("""{"Session": 3}""", 2, false)]
    [InlineData("""{"Session": 3}""", 3, true)]
    [InlineData("""{"Session": 0}""", 9, false)]
    [InlineData("""{"Minigame": true}""", 9, false)]
    [InlineData("rubbish", 1, true)]
    public void Icons_may_wait_for_a_later_launch(string value, int launch, bool areAllowed)
    {
        Preferences.Local.LocalPrefs.SetInt("CurrentGameLaunchCount", launch - 1);
        Start(("kwil_cp_showAtSession", value));
        var state = Services.Resolve<CrossPromoState>();
        Assert.Equal(areAllowed, state.AreIconsAllowed);
        state.WasMinigameLaunched = true;
        Assert.Equal(areAllowed || value.Contains("Minigame"), state.AreIconsAllowed);
    }

    [Fact]
    public void Delays_are_taken_from_afar_where_they_can_be_read()
    {
        Start(("kwil_cp_langLoadingDelays", "load=abc,delete=600"), ("kwil_cp_bundleRequestDelay", "-5"));
        var state = Services.Resolve<CrossPromoState>();
        Assert.Equal((true, 60f, 600f), (state.Initialized, state.LoadNewLangDelay, state.UnloadUnusedPromoDelay));
        Assert.Equal(1, Services.Resolve<CPRemoteSettings>().RetryDelay);
    }

    [Theory]
    [InlineData(300 * 1024, 2, "(128, 256] KB/sec")]
    [InlineData(200 << 20, 1, ">100 MB/sec")]
    [InlineData(0, 1, "zeroSize")]
    [InlineData(0, 0, "zeroTimeAndSize")]
    public void Downloads_are_sorted_by_their_speed(int bytes, double seconds, string range) => Assert.Equal(range, DownloadSpeed.Describe(bytes, seconds));

    [Theory]
    [InlineData("https://storage.gra.cloud.example.com/v1/AUTH_abcdefgh/E3D/x", "OVH_gra_abcde")]
    [InlineData("http://127.0.0.1:1/AUTH_me/x", "OVH_127.0_me")]
    [InlineData("https://storage.gra.cloud.example.com/v1/x", "Unknown")]
    [InlineData("", "Unknown")]
    public void A_server_has_a_short_label(string url, string label)
    {
        Start();
        Assert.Equal(label, CrossStorageUtils.GetStorageTypeFromUrl(url));
    }

    [Theory]
    [InlineData(404, "", true, "404NotFound", "NotFound")]
    [InlineData(404, "", false, "404NoInternet", "NotFound")]
    [InlineData(0, "", true, "0Unknown", "Unknown")]
    [InlineData(0, "Exception message: late", true, "0Exception", "Exception")]
    [InlineData(299, "odd", true, "299UnidentifiedError", "UnidentifiedError")]
    public void A_failure_has_a_word(int status, string message, bool isOnline, string reported, string answer)
    {
        Host.ReportedReachability = isOnline;
        Assert.Equal((reported, answer), (CrossStorageUtils.ParseErrorFromServerResponse(status, message), CrossStorageUtils.GetFailureByStatusCode(status, message)));
    }

    [Fact]
    public void Topics_of_the_log_can_be_silenced()
    {
        Services.DiCLoggerFilter().BindCrossPromoLogFilters(false, true, true, false, false);
        Services.Start();
        string?[] topics = ["CrossPromoStateLog", "LoadingBundlesLog", "CrossPromoBundlesLog", "AppsCountriesStateLog", null];
        Assert.Equal(["CrossPromoBundlesLog", "AppsCountriesStateLog", null],
            topics.Where(t => Services.ResolveAll<ILoggerFilter>().All(f => f.Accepts(LogLevel.Error, typeof(object), t, null))));
    }
}
