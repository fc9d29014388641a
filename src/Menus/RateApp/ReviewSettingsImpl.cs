using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Remote values for everything that has to do with ratings.</summary>
public interface IReviewSettings
{
    /// <summary>Asks for a grown-up before the store opens.</summary>
    bool IsParentalGateEnabled { get; }

    /// <summary>How often the question may be shown on the way home.</summary>
    int MaxShowCount { get; }

    AnalyticsKey CreateAnalyticsKey(string action);

    string CreateLocalPrefsKey(string action);
}

/// <summary>Numbers around ratings that last from run to run.</summary>
public static class ReviewCounts
{
    public static int ReadCount(this IReviewSettings settings, string name) => LocalPrefs.GetInt(settings.CreateLocalPrefsKey(name));

    /// <summary>It is on the disk at once.</summary>
    public static void KeepCount(this IReviewSettings settings, string name, int value)
    {
        LocalPrefs.SetInt(settings.CreateLocalPrefsKey(name), value);
        LocalPrefs.Save();
    }
}

/// <inheritdoc/>
public sealed class ReviewSettingsImpl : IReviewSettings
{
    public const string AnalyticsTopic = "rw", LocalPrefsPrefix = "kwil/rw/";

    private readonly Options<int> isParentalGateEnabled, maxShowCount;

    public ReviewSettingsImpl(IConfigurationSource source) =>
        (isParentalGateEnabled, maxShowCount) = (new(source, CreateAnalyticsKey("pg"), 1), new(source, CreateAnalyticsKey("maxShows"), 2));

    public bool IsParentalGateEnabled => isParentalGateEnabled.Value != 0;
    public int MaxShowCount => maxShowCount.Value;

    /// <summary>For code that is handed no services.</summary>
    public static AnalyticsKey MakeAnalyticsKey(string action) => new KwilAnalyticsKey(AnalyticsTopic, action).SetStore();

    public AnalyticsKey CreateAnalyticsKey(string action) => MakeAnalyticsKey(action);
    public string CreateLocalPrefsKey(string action) => LocalPrefsPrefix + action;
}
