using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Begins a lesson anew: what was painted since the last one ended is dropped. Every new scene and script does so, too.</summary>
[Stage("clear_tmp_saves", Usage = "")]
public sealed class StageClearTmpSaves : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageClearTmpSaves().Setup(parent, source);

    /// <summary>Not for a script that starts beside a lesson.</summary>
    public static void OnScenarioInit()
    {
        if (!StageDraw.IsLessonRunning) Clear();
    }

    public static void OnLevelWasLoaded() => Clear();

    public override void Init(string commandName, string[] args)
    {
        Clear();
        IsFinished = true;
    }

    private static void Clear()
    {
        StageDraw.ClearSequence();
        ContourDrawable.TemporarySaves_Clear();
    }
}
