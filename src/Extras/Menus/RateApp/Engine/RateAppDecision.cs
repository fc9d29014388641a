using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Decides whether the user may be asked for a rating now.</summary>
public interface IRateAppReadOnlySettings
{
    RateAppPreferences Preferences { get; }

    /// <summary>Asks for a grown-up before the store opens.</summary>
    bool ShouldUseParental { get; }

    /// <summary>After a good rating invites to tell others.</summary>
    bool ShouldUseShareMenu { get; }

    /// <summary>After a poor one invites to write to the maker.</summary>
    bool ShouldUseContactUsMenu { get; }

    string RateUsMenuDesign { get; }
    string ShareMenuDesign { get; }
    string ContactUsMenuDesign { get; }

    int ShowedCount => Preferences.ShowedCount;
    int GameFinishedCount => Preferences.GameFinishedCount;
    int GameNotFinishedCount => Preferences.GameNotFinishedCount;

    /// <summary>A yes also sets back the counter that has led to it.</summary>
    bool CanShowRateApp { get; }

    void Print();
}

/// <inheritdoc/>
public sealed class RateAppDecision : IRateAppReadOnlySettings
{
    private static readonly ILog Log = LogFactory.CreateFor<RateAppDecision>();

    private readonly Options<RateAppRules> rules;
    private readonly RateAppSettings settings;

    public RateAppDecision(
        IConfigurationSource source, IReviewSettings reviewSettings, RateAppSettings settings, [Id("preferences_remote_state")] IServiceStateChangeToken<bool> remoteState)
    {
        (this.settings, rules, Preferences) = (settings, new(source, RateAppEngine.AnalyticsKey, new()), new(reviewSettings));
        remoteState.Subscribe((_, _) => Print());
    }

    public RateAppPreferences Preferences { get; }
    public bool ShouldUseParental => settings.Switches.Parental;
    public bool ShouldUseShareMenu => settings.Switches.SharingMenuLink;
    public bool ShouldUseContactUsMenu => settings.Switches.ContactUs;
    public string RateUsMenuDesign => settings.Designs.RateUs;
    public string ShareMenuDesign => settings.Designs.SharingMenuLink;
    public string ContactUsMenuDesign => settings.Designs.ContactUs;

    public bool CanShowRateApp
    {
        get
        {
            var (counts, limits) = (Preferences, rules.Value.Periodicity);
            if (!Host.IsNetworkReachable) return Refuse($"of Internet ({Reachability})");
            if (counts.IsRated) return Refuse("app is already rated");
            if (rules.Value.Settings.Shutdown) return Refuse("it is shutdown by remotes");
            if (counts.ShowedCount >= limits.MaxCount) return Refuse($"ShowedCount is {counts.ShowedCount} and MaxCount is {limits.MaxCount}");
            if (!counts.IsFirstShowed)
            {
                var state = $"First is {limits.First} and GameFinishedCount is {counts.GameFinishedCount}";
                if (counts.GameFinishedCount < limits.First) return Refuse(state);
                counts.IsFirstShowed = true;
                counts.GameFinishedCount = 0;
                return Allow(state);
            }
            if (counts.GameFinishedCount is var finished && finished >= limits.FinishedGame)
            {
                counts.GameFinishedCount = 0;
                return Allow($"FinishedGame is {limits.FinishedGame} and GameFinishedCount is {finished}");
            }
            if (counts.GameNotFinishedCount is var given && given >= limits.NotFinishedGame)
            {
                counts.GameNotFinishedCount = 0;
                return Allow($"NotFinishedGame is {limits.NotFinishedGame} and GameNotFinishedCount is {given}");
            }
            return Refuse($"not enough games were played ({finished} out of {limits.FinishedGame}) or attempted ({given} out of {limits.NotFinishedGame})");
        }
    }

    private static string Reachability => Host.IsNetworkReachable ? "Reachable" : "NotReachable";

    public void Print() => Log.Debug(ToString());

    public override string ToString() => $"""
        ===RateAppRemoteSettings===
        ===Periodicity===
        First: {rules.Value.Periodicity.First}
        FinishedGame: {rules.Value.Periodicity.FinishedGame}
        MaxCount: {rules.Value.Periodicity.MaxCount}
        NotFinishedGame: {rules.Value.Periodicity.NotFinishedGame}

        ===Settings===
        Shutdown: {rules.Value.Settings.Shutdown}
        Parental: {ShouldUseParental}
        ContactUs: {ShouldUseContactUsMenu}
        SharingMenuLink: {ShouldUseShareMenu}

        ===MenuType===
        ContactUs: {ContactUsMenuDesign}
        RateUs: {RateUsMenuDesign}
        SharingMenuLink: {ShareMenuDesign}

        ===Internet===
        Reachability: {Reachability}

        {Preferences}
        """;

    private static bool Refuse(string reason)
    {
        Log.Debug("Will not show Rate App because " + reason);
        return false;
    }

    private static bool Allow(string reason)
    {
        Log.Debug("Will show Rate App because " + reason);
        return true;
    }
}

/// <summary>When to ask; the part of the remote value for ratings that only counting programs read.</summary>
public sealed class RateAppRules
{
    public Periodicity Periodicity { get; private set; } = new();
    public RateAppShutdown Settings { get; private set; } = new();
}

/// <summary>Games from one question to the next.</summary>
public sealed class Periodicity
{
    /// <summary>Before the first question only finished ones count.</summary>
    public int First { get; private set; } = 2;

    public int FinishedGame { get; private set; } = 3;
    public int NotFinishedGame { get; private set; } = 5;

    /// <summary>Questions in all.</summary>
    public int MaxCount { get; private set; } = 5;
}

public sealed class RateAppShutdown
{
    /// <summary>Nobody is asked.</summary>
    public bool Shutdown { get; private set; }
}

/// <summary>What decides when the user is asked for a rating again. Each change is on the disk at once.</summary>
public sealed class RateAppPreferences(IReviewSettings settings)
{
    /// <summary>Since it last led to the question.</summary>
    public int GameFinishedCount { get => settings.ReadCount("gameFinishedCount"); set => settings.KeepCount("gameFinishedCount", value); }

    /// <inheritdoc cref="GameFinishedCount"/>
    public int GameNotFinishedCount { get => settings.ReadCount("gameNotFinishedCount"); set => settings.KeepCount("gameNotFinishedCount", value); }

    public int ShowedCount { get => settings.ReadCount(StandardRateAppLogic.ShowedCount); set => settings.KeepCount(StandardRateAppLogic.ShowedCount, value); }
    public bool IsRated { get => settings.ReadCount(StandardRateAppLogic.IsRated) != 0; set => settings.KeepCount(StandardRateAppLogic.IsRated, value ? 1 : 0); }
    public bool IsFirstShowed { get => settings.ReadCount("isFirstShowed") != 0; set => settings.KeepCount("isFirstShowed", value ? 1 : 0); }

    /// <summary>How often the system's own question has come.</summary>
    public int SystemShowsCount { get => settings.ReadCount("RateAppShowsCount"); set => settings.KeepCount("RateAppShowsCount", value); }

    public override string ToString() => $"""
        ===RateAppPreferences===
        GameFinishedCount: {GameFinishedCount}
        GameNotFinishedCount: {GameNotFinishedCount}
        ShowedCount: {ShowedCount}
        IsRated: {IsRated}
        IsFirstShowed: {IsFirstShowed}

        """;
}
