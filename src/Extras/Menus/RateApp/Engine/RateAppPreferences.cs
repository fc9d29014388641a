using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>What decides when the user is asked for a rating again. Each change is on the disk at once.</summary>
public sealed class RateAppPreferences(IReviewSettings reviewSettings)
{
    /// <summary>Since it last led to the question.</summary>
    public int GameFinishedCount { get => Read("gameFinishedCount"); set => Write("gameFinishedCount", value); }

    /// <inheritdoc cref="GameFinishedCount"/>
    public int GameNotFinishedCount { get => Read("gameNotFinishedCount"); set => Write("gameNotFinishedCount", value); }

    public int ShowedCount { get => Read(StandardRateAppLogic.ShowedCount); set => Write(StandardRateAppLogic.ShowedCount, value); }
    public bool IsRated { get => Read(StandardRateAppLogic.IsRated) != 0; set => Write(StandardRateAppLogic.IsRated, value ? 1 : 0); }
    public bool IsFirstShowed { get => Read("isFirstShowed") != 0; set => Write("isFirstShowed", value ? 1 : 0); }

    /// <summary>How often the system's own question has come.</summary>
    public int SystemShowsCount { get => Read("RateAppShowsCount"); set => Write("RateAppShowsCount", value); }

    public override string ToString() => $"""
        ===RateAppPreferences===
        GameFinishedCount: {GameFinishedCount}
        GameNotFinishedCount: {GameNotFinishedCount}
        ShowedCount: {ShowedCount}
        IsRated: {IsRated}
        IsFirstShowed: {IsFirstShowed}

        """;

    private int Read(string name) => LocalPrefs.GetInt(reviewSettings.CreateLocalPrefsKey(name));

    private void Write(string name, int value)
    {
        LocalPrefs.SetInt(reviewSettings.CreateLocalPrefsKey(name), value);
        LocalPrefs.Save();
    }
}
