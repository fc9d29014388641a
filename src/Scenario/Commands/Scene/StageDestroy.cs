/*
 * Destroys in one of two ways, depending on whether a path is given.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Destroys the targets, or what lies below each at a path.</summary>
[Stage("destroy", Usage = "[CHILD] ◆")]
public sealed class StageDestroy : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageDestroy().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        // Without a path the targets may be any engine objects, but only scene objects and
        // components are destroyed. A Transform stands for its whole object there.
        if (args.Length > 0)
            foreach (var target in GatherObjects<SceneObject>()) EngineObject.Destroy(target.Transform.Find(args[0])?.Object);
        else
            foreach (var target in GatherObjects<EngineObject>())
                if (target is SceneObject or Component) EngineObject.Destroy(target is Transform place ? place.Object : target);
    }
}
