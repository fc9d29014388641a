/*
 * Serves both commands: the name gives the state, and the arguments narrow down which components
 * EnableAllComponents reaches. NB and B both default to 1, so "hide NB=0" switches off behaviours
 * alone.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Switches components of the targets: behaviours unless "B=0", all others unless "NB=0".</summary>
[Stage("show", Usage = "all NB=# B=# ◆")]
[Stage("hide", Usage = "all NB=# B=# ◆")]
public sealed class StageShowHide : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageShowHide().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        foreach (var target in GatherObjects<SceneObject>())
            target.EnableAllComponents(commandName == "show", ArgsContain(args, "all"),
                FindIntArg(args, "NB", 1) != 0, FindIntArg(args, "B", 1) != 0);
    }
}
