namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Moves the objects under the line below that of the line, or to the top of the scene.</summary>
[Stage("parent", Foldout = true, Usage = "◆")]
public sealed class StageParent : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageParent().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        var parent = MainObject<SceneObject>()?.Transform;
        foreach (var child in GatherObjects<Transform>(includeThis: false))
            if (parent?.IsChildOf(child) == true) EngineLog.Error($"{Source!.Place}: '{child.Object.Name}' cannot lie below itself.", ScenarioPlayer);
            else child.SetParent(parent);
    }
}
