using Game;
using Vuro.Painting;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

namespace Vuro.Modules.ToolKit.Scenario;

/// <summary>The commands that make a script a lesson.</summary>
public static class ScenarioExtensionPainting
{
    /// <summary>Lets the child paint the targets, and waits until that is done.</summary>
    [Stage("paint", Usage = "◆", Targets = typeof(PaintableObject))]
    [Stage("Paint", Usage = "◆", Targets = typeof(PaintableObject))]
    public sealed class StagePaint : Stage
    {
        private bool paintFinished;

        public static Stage Create(Stage? parent, ScenarioEntry? source) => new StagePaint().Setup(parent, source);

        public override void Init(string commandName, string[] args) =>
            IsFinished = !PreviousNextPaintController.Instance.TryPaint(GatherObjects<PaintableObject>().ToList());

        public override void Update()
        {
            var (steps, paint) = (PreviousNextPaintController.Instance, PaintController.Instance!);
            if (steps.IsPaintingPrevious) return;
            if (!paintFinished && paint is { IsNextPossible: true, IsComplete: true }) paintFinished = steps.EndPainting();
            if (!steps.IsPaintingFromControlMode) IsFinished = paint is { IsPainting: false, IsFading: false };
            steps.ScenarioPaintEnabled = !paintFinished && !IsFinished;
        }
    }

    /// <summary>Keeps what was painted in the lesson, and notes how far the child has come.</summary>
    [Stage("endpaint", Usage = "[ID#] reset")]
    [Stage("EndPaint", Usage = "[ID#] reset")]
    public sealed class StageEndPaint : Stage
    {
        private const string EndPersKey = "[endpers]";

        public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageEndPaint().Setup(parent, source);

        public static void OnScenarioInit() => ScenarioPlayer.SetIntVar(EndPersKey, EnginePreferences.GetInt(EndPersKey));

        public static void EndPers(int currentPersId, bool resetPersId)
        {
            var value = resetPersId ? currentPersId : Math.Max(currentPersId, EnginePreferences.GetInt(EndPersKey));
            ScenarioPlayer.SetIntVar(EndPersKey, value);
            EnginePreferences.Set(EndPersKey, value);
            EnginePreferences.Save();
        }

        public override void Init(string commandName, string[] args)
        {
            EndPers(IntArgAt(args, 0), ArgsContain(args, "reset", 1));
            UserSketch.Store.KeepLesson();
            PreviousNextPaintController.Cleanup();
            IsFinished = true;
        }
    }
}
