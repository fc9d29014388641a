using Vuro.ToolKit.Scenario.Stage;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>The words that this engine adds to the language of scripts.</summary>
public static class DrawingStages
{
    /// <summary>Comes before the first script that uses any.</summary>
    public static void Register() => ScenarioStages.Register(
        typeof(StageDraw), typeof(StageEndDraw), typeof(StageLoadTex), typeof(StageClearTmpSaves), typeof(StageGCCollect),
        typeof(StagePressBtn));
}
