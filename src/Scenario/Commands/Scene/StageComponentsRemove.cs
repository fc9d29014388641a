/*
 * Destroys, for each name on each target, the first component of that class or of one derived from
 * it; further ones of the same class stay. A Transform is passed over, even when it is named.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Removes components by the names of their classes.</summary>
[Stage("components_remove", Usage = "TYPE ... ◆")]
public sealed class StageComponentsRemove : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageComponentsRemove().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        foreach (var target in GatherObjects<SceneObject>())
            foreach (var name in args)
                if (ScriptComponents.Find(target, name) is { } component and not Transform)
                    EngineObject.Destroy(component);
    }
}
