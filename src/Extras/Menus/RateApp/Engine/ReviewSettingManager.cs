using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The settings for ratings for code that is handed no services. Their names are known before the services start.</summary>
public static class ReviewSettingManager
{
    private static IReviewSettings? settings;

    static ReviewSettingManager() => StaticState.OnReset(static () => settings = null);

    public static string AnalyticsTopic => ReviewSettingsImpl.AnalyticsTopic;
    public static string LocalPrefsPrefix => ReviewSettingsImpl.LocalPrefsPrefix;

    public static bool IsParentalGateEnabled => Settings.IsParentalGateEnabled;
    public static int MaxShowCount => Settings.MaxShowCount;

    /// <summary>A remote value wants the store's page in place of the system's own question.</summary>
    public static bool IsAlwaysStoreEnabled => RemoteConfig.GetInteger(CreateAnalyticsKey("moveToStore"), 0) != 0;

    private static IReviewSettings Settings => settings ?? throw new InvalidOperationException("The program's services have no settings for ratings.");

    public static void Initialize(IReviewSettings reviewSettings) => settings = reviewSettings;

    public static AnalyticsKey CreateAnalyticsKey(string action) => ReviewSettingsImpl.MakeAnalyticsKey(action);
    public static string CreateLocalPrefsKey(string action) => LocalPrefsPrefix + action;
}
