namespace Vuro.Drawing.Zuna.Analytics;

/// <summary>The words in which a session is reported.</summary>
public static class Gameplay
{
    public enum GameMode { None = 0, Draw = 1, Play = 2 }

    /// <summary>Why a session is reported.</summary>
    public enum ReloadAction { None = 0, MainScreen = 1, GamePause = 2, GameUnpause = 3 }
}
