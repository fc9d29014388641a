/*
 * Tries each name on each target and adds a component only if ScriptComponents lists the name and
 * the target has none of that class or of one derived from it. Names not on the list are passed
 * over without a message.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Adds components by the names of their classes where they are missing.</summary>
[Stage("components_add", Usage = "TYPE ... ◆")]
public sealed class StageComponentsAdd : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageComponentsAdd().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        foreach (var target in GatherObjects<SceneObject>())
            foreach (var name in args)
                if (ScriptComponents.Find(target, name) == null && ScriptComponents.Find(name) is { } type)
                    target.AddComponent(type);
    }
}
