namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Sets the factor on the speed of animations and sounds, until the next script starts or the scene changes.</summary>
[Stage("animspeed", Usage = "[FACTOR#]")]
public sealed class StageAnimspeed : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageAnimspeed().Setup(parent, source);

    public static void OnScenarioInit() => ScenarioUtils.AnimSpeed = 1;

    public static void OnLevelWasLoaded() => ScenarioUtils.AnimSpeed = 1;

    public override void Init(string commandName, string[] args)
    {
        ScenarioUtils.AnimSpeed = FloatArgAt(args, 0);
        IsFinished = true;
    }
}
