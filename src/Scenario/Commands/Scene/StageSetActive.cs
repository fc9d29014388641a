/*
 * Takes the state from the first argument, with 1 as the default, so the bare command switches the
 * targets on, as does any number but 0.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Switches the targets on, or off with 0.</summary>
[Stage("setactive", Usage = "[STATE#] ◆")]
public sealed class StageSetActive : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSetActive().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        foreach (var target in GatherObjects<SceneObject>()) target.SetActive(IntArgAt(args, 0, 1) != 0);
    }
}
