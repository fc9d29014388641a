/*
 * Serves both commands: a command name that ends in "enable" switches on, and "components_disable"
 * does not, so it switches off. For each name only the first matching component of a target is
 * switched, where a base class name matches too.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Switches components by the names of their classes.</summary>
[Stage("components_enable", Usage = "TYPE ... ◆")]
[Stage("components_disable", Usage = "TYPE ... ◆")]
public sealed class StageComponentsEnable : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageComponentsEnable().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        foreach (var target in GatherObjects<SceneObject>())
            foreach (var name in args)
                ScriptComponents.Find(target, name).SetEnabled(commandName.EndsWith("enable"));
    }
}
