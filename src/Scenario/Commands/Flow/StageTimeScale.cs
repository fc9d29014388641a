namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Sets the speed of game time until the next script starts or the scene changes.</summary>
[Stage("timescale", Usage = "[FACTOR#]")]
public sealed class StageTimeScale : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageTimeScale().Setup(parent, source);

    public static void OnScenarioInit() => Time.Scale = 1;

    public static void OnLevelWasLoaded() => Time.Scale = 1;

    public override void Init(string commandName, string[] args)
    {
        Time.Scale = FloatArgAt(args, 0);
        IsFinished = true;
    }
}
