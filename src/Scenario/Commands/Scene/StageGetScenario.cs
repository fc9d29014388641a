namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Stores the object that carries the running player in a variable; with 0 only for this macro call or thread.</summary>
[Stage("getscenario", Foldout = true, Usage = "VARIABLE [GLOBAL#]")]
public sealed class StageGetScenario : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageGetScenario().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        StageGetParent.Store(this, args, ScenarioPlayer.Object);
    }
}
