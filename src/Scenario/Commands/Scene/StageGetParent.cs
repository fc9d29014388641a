namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Stores the object above the line's one in a variable; with 0 only for this macro call or thread.</summary>
[Stage("getparent", Foldout = true, Usage = "VARIABLE [GLOBAL#] ◆")]
public sealed class StageGetParent : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageGetParent().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        Store(this, args, MainObject<SceneObject>()?.Transform.Parent?.Object);
    }

    internal static void Store(Stage command, string[] args, SceneObject? value)
    {
        if (args.Length == 0) return;
        if (IntArgAt(args, 1, 1) != 0) ScenarioPlayer.SetObjVar(args[0], value, addBrackets: true);
        else command.ParentStage?.SetObjVar(args[0], value, addBrackets: true);
    }
}
