using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Destroys what was made while painting and is used no more.</summary>
[Stage("gccollect", Usage = "")]
public sealed class StageGCCollect : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageGCCollect().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        RuntimeAssets.GCCollect();
        FreeMemory();
        IsFinished = true;
    }

    /// <summary>At a moment when nobody draws.</summary>
    internal static void FreeMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
}
