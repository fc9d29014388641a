using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The settings for ratings for code that is handed no services.</summary>
public static class ReviewSettingManager
{
    private static IReviewSettings? settings;

    static ReviewSettingManager() => StaticState.OnReset(static () => settings = null);

    public static bool IsParentalGateEnabled => Settings.IsParentalGateEnabled;
    public static int MaxShowCount => Settings.MaxShowCount;

    private static IReviewSettings Settings => settings ?? throw new InvalidOperationException("The program's services have no settings for ratings.");

    public static void Initialize(IReviewSettings reviewSettings) => settings = reviewSettings;

    public static AnalyticsKey CreateAnalyticsKey(string action) => Settings.CreateAnalyticsKey(action);
    public static string CreateLocalPrefsKey(string action) => Settings.CreateLocalPrefsKey(action);
}
