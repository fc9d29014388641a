using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Core.Configuration.Analytics.Common;

/// <summary>Counts launches and minutes of play. Each start of the services is one launch.</summary>
public sealed class KwilSomeAnalytics
{
    private const string LaunchCountKey = "CurrentGameLaunchCount";
    private const string GameTimeKey = "TotalGameTimeInMinutes";

    /// <summary>Misspelt in what is stored everywhere.</summary>
    private const string FirstLaunchKey = "TimeFristLaunchInMinutes";

    /// <summary>In real time, which does not jump with the clocks on the wall; none during a pause.</summary>
    private double? timeSessionsStart = Time.Real;

    public KwilSomeAnalytics(IApplicationLifetimeEvents lifetimeEvents)
    {
        lifetimeEvents.ApplicationPauseChanged += OnPauseChanged;
        GameLaunchCount++;
        if (LocalPrefs.HasKey(FirstLaunchKey)) return;
        LocalPrefs.SetInt(FirstLaunchKey, (int)(Time.Clock.GetLocalNow().Ticks / TimeSpan.TicksPerMinute));
        LocalPrefs.Save();
    }

    /// <summary>This launch included.</summary>
    public int GameLaunchCount
    {
        get => LocalPrefs.GetInt(LaunchCountKey);
        set => Store(LaunchCountKey, value);
    }

    /// <summary>Minutes since the year 1, in local time.</summary>
    public int FirstLaunch => LocalPrefs.GetInt(FirstLaunchKey);

    /// <summary>0 while it is not known.</summary>
    public int UserBirthYear => LocalPrefs.GetInt("UserBirthYear");

    /// <summary>0 while it is not known.</summary>
    public int UserAge => UserBirthYear == 0 ? 0 : Time.Clock.GetUtcNow().Year - UserBirthYear;

    /// <summary>Without the time since the last pause.</summary>
    public int TotalGameTimeInMinutes
    {
        get => LocalPrefs.GetInt(GameTimeKey);
        set => Store(GameTimeKey, value);
    }

    public int TotalInGameTime => TotalGameTimeInMinutes + (int)((Time.Real - timeSessionsStart ?? 0) / 60);

    private static void Store(string key, int value)
    {
        LocalPrefs.SetInt(key, value);
        LocalPrefs.Save();
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused) TotalGameTimeInMinutes = TotalInGameTime;
        timeSessionsStart = isPaused ? null : Time.Real;
    }
}

public static class SomeAnalyticsInjectExtension
{
    public static ServiceContainer BindSomeAnalytics(this ServiceContainer container)
    {
        container.Bind<KwilSomeAnalytics>().AtStart();
        return container;
    }
}
