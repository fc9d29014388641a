namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>What a scene says about a game that was paused for long: after how many seconds it begins anew, and with which scene.</summary>
public sealed class PausedGameRestarter : Component
{
    public float RestartTimeWhenPaused = 30;
    public int sceneToLoad;
}
