namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Waits for some seconds of game time, and always into the next frame.</summary>
[Stage("wait", Usage = "[SECONDS#]")]
public sealed class StageWait : Stage
{
    private float delay;
    private double startTime;

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageWait().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        delay = FloatArgAt(args, 0);
        startTime = Time.Now;
    }

    public override void Update() => IsFinished = Time.Now > startTime + delay;
}
