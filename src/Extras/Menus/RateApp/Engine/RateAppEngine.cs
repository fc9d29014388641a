using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The engine for code that is handed no services.</summary>
public static class RateAppEngine
{
    private static IRateAppEngine? engine;

    static RateAppEngine() => StaticState.OnReset(static () => (engine, Closed) = (null, null));

    /// <summary>Called whenever a question that was asked here is over.</summary>
    public static Action? Closed { get; set; }

    /// <summary>Of the remote value with the settings, and of the reports.</summary>
    public static AnalyticsKey AnalyticsKey => ReviewSettingManager.CreateAnalyticsKey("rateUs");

    public static IRateAppReadOnlySettings Settings => Engine.Settings;

    private static IRateAppEngine Engine => engine ?? throw new InvalidOperationException("The program's services have no engine for ratings.");

    public static void Initialize(IRateAppEngine rateAppEngine) => engine = rateAppEngine;

    public static void IncrementGameFinished() => Engine.IncrementGameFinished();
    public static void IncrementGameNotFinished() => Engine.IncrementGameNotFinished();
    public static void SendAnalytics(RateAppFinishEventArgs args) => Engine.SendAnalytics(args);
    public static void PrintSettings() => Engine.PrintSettings();

    /// <inheritdoc cref="IRateAppEngine.Show"/>
    public static bool TryShow() => Show(isForced: false);

    /// <summary>Asks whatever the counters say.</summary>
    public static bool ForceShow() => Show(isForced: true);

    public static void Close() => Engine.Finish(new RateAppFinishEventArgs());

    private static bool Show(bool isForced) => Engine.Show(new RateAppConfig { ForceShow = isForced }, new RateAppEvents(static _ => Closed.Raise()));
}
