namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Sets how many seconds lie between two fixed steps.</summary>
[Stage("fixedstep", Usage = "[SECONDS#]")]
public sealed class StageFixedStep : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageFixedStep().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        Time.FixedStep = FloatArgAt(args, 0, 0.02f);
        IsFinished = true;
    }
}
