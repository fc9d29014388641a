using Vuro.ToolKit.Core.Configuration.AnalyticsKeys.Extensions;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>All that the maker can change from afar about the showing of other apps. A value that was found once holds for the run.</summary>
public sealed class CPRemoteSettings
{
    private readonly IConfigurationSource source;
    private readonly List<Action> readers = [];

    public CPRemoteSettings(IRemoteConfiguration remoteConfiguration, IConfigurationSource source)
    {
        this.source = source;
        IsPayingUser = Add("isPayingUser", false);
        UseSharedConfig = Add("useSharedConfig", false);
        ChangeListAlgorithm = Add("changeListAlgorithm", 0);
        ShiftingValue = Add("shiftingValue", 4);
        BundleRequestDelay = Add("bundleRequestDelay", 300);
        ExtendedBundleAnalytics = Add("fullBundleAnalytics", false);
        ShowBundleStorage = Add("showBundleStorage", "", isTest: true);
        DeleteCachedBundles = Add("deleteCachedBundles", false, isTest: true);
        LangLoadingDelays = Add("langLoadingDelays", "");
        IconAnalytics = Add("iconAnalytics", "");
        IconAnimation = Add("iconAnimation", "");
        PositionScroll = Add("positionScroll", 0);
        BannerComeBackTime = Add("bannerComeBackTime", 600);
        BannerAnimation = Add("bannerAnimation", "");
        EnableCustomBanner = Add("enableCustomBanner", true);
        ShowAtSession = Add("showAtSession", AnalyticsAndSettings.ShowAtSession.Default);
        remoteConfiguration.Initialized += UpdateRemoteConfigData;
    }

    /// <summary>The key of the number of the current priority lists.</summary>
    public AnalyticsKey ConfigVersionKey { get; } = CPAnalytics.CreateStoreSpecificAnalyticsKey("configVersion");

    /// <summary>The key of the number of the current catalogue.</summary>
    public AnalyticsKey BundleConfigVersionKey { get; } = CPAnalytics.CreateStoreSpecificAnalyticsKey("bundleConfigVersion");

    /// <summary>Somebody else says whether the user pays; otherwise none does.</summary>
    public IOptions<bool> IsPayingUser { get; }

    /// <summary>The documents lie in a folder for all apps instead of one for this.</summary>
    public IOptions<bool> UseSharedConfig { get; }

    /// <summary>An <see cref="AlgorithmType"/> by its number.</summary>
    public IOptions<int> ChangeListAlgorithm { get; }

    /// <summary>How many places an app moves down once its store page was opened.</summary>
    public IOptions<int> ShiftingValue { get; }

    /// <summary>In seconds; see <see cref="RetryDelay"/>.</summary>
    public IOptions<int> BundleRequestDelay { get; }

    public IOptions<bool> ExtendedBundleAnalytics { get; }

    /// <summary>Marks icons with a colour for the store that they came from: "cache=#00FF00".</summary>
    public IOptions<string> ShowBundleStorage { get; }

    /// <summary>Debug builds begin without downloaded bundles.</summary>
    public IOptions<bool> DeleteCachedBundles { get; }

    /// <summary>"load" and "delete" in place of the two delays of <see cref="PromoSettings"/>.</summary>
    public IOptions<string> LangLoadingDelays { get; }

    /// <summary>See <see cref="CPIconRemoteSettings"/>.</summary>
    public IOptions<string> IconAnalytics { get; }

    /// <summary>See <see cref="CPAnimRemoteSettings"/>.</summary>
    public IOptions<string> IconAnimation { get; }

    /// <summary>The last place whose icon opens the scrolling gallery; all others open a single banner.</summary>
    public IOptions<int> PositionScroll { get; }

    /// <summary>For how many seconds a return from a store page still counts as one.</summary>
    public IOptions<int> BannerComeBackTime { get; }

    /// <summary>See <see cref="CPAnimRemoteSettings"/>.</summary>
    public IOptions<string> BannerAnimation { get; }

    /// <summary>A touched icon opens a banner, and not the store page at once.</summary>
    public IOptions<bool> EnableCustomBanner { get; }

    public IOptions<ShowAtSession> ShowAtSession { get; }

    /// <summary>Seconds before a failed download is tried again; never so few that a server would be flooded.</summary>
    public int RetryDelay => Math.Max(1, BundleRequestDelay.Value);

    /// <summary>The settings in any remote value, which is named by the text of its key.</summary>
    public Dictionary<string, string> ParseRemoteSettingsString(string remoteConfigKey) =>
        Parse.String(new Options<string>(source, remoteConfigKey.AsAnalyticsKey(), "").Value);

    private Options<T> Add<T>(string name, T defaultValue, bool isTest = false)
    {
        var key = isTest ? CPAnalytics.CreateTestStoreSpecificAnalyticsKey(name) : CPAnalytics.CreateStoreSpecificAnalyticsKey(name);
        var option = new Options<T>(source, key, defaultValue);
        readers.Add(() => _ = option.Value);
        return option;
    }

    private void UpdateRemoteConfigData() => readers.ForEach(static read => read());
}

/// <summary>From which launch on icons are shown, and whether only after a mini-game.</summary>
public sealed record ShowAtSession
{
    /// <summary>From the first launch on.</summary>
    public static ShowAtSession Default => new();

    public int Session { get; private set; } = 1;
    public bool Minigame { get; private set; }
}
