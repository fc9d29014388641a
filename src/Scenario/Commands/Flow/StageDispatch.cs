namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Raises an event of the message bus with up to five texts; "!!" with up to four and then the line's object.</summary>
[Stage("!!", Usage = "EVENT ...")]
[Stage("!", Usage = "EVENT ...")]
[Stage("Dispatch", Usage = "EVENT ...")]
public sealed class StageDispatch : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageDispatch().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        if (args.Length == 0 || !MessageBus.HasSubscribers(args[0])) return;
        if (commandName == "!!") MessageBus.DispatchAny(args[0], [.. args.Skip(1).Take(4), MainObject<EngineObject>()]);
        else MessageBus.DispatchAny(args[0], [.. args.Skip(1).Take(5)]);
    }
}
