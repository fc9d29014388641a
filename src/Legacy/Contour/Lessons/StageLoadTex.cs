using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Shows the saved paintings of parts, or wipes them: with reset=1 only that, with another number before they are shown.</summary>
[Stage("loadtex", Usage = "children=# reset=# var= ◆")]
public sealed class StageLoadTex : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageLoadTex().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        var (withChildren, reset, variable) = (FindIntArg(args, "children", 1) != 0, FindIntArg(args, "reset"), FindArg(args, "var"));
        var loadedCount = 0;
        foreach (var target in GatherObjects<SceneObject>())
            foreach (var part in withChildren ? target.GetComponentsInChildren<ContourDrawable>(includeInactive: true) : target.GetComponents<ContourDrawable>().Take(1))
            {
                if (reset != 0) part.ResetDrawable();
                if (reset != 1) part.ForceLoadUserPainting();
                if (part.UserPaintingExists) loadedCount++;
            }
        if (variable != "") ScenarioPlayer.SetBoolVar(variable, loadedCount > 0, addBrackets: true);
        IsFinished = true;
    }
}
