namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Tells those who wait for a script that it is done.</summary>
public static class ScenarioStagesEnd
{
    public sealed class ScenarioEndEventArgs : EventArgs;

    /// <summary>Raised by any script; the sender is the <see cref="StageEnd"/>, which knows its player.</summary>
    public static event EventHandler<ScenarioEndEventArgs>? ScenarioEnd;

    public static void SendScenarioEnd(object? sender) => ScenarioEnd.Raise(sender, new ScenarioEndEventArgs());

    /// <summary>Raises the event. The script itself goes on.</summary>
    [Stage("end", Usage = "")]
    [Stage("End", Usage = "")]
    public sealed class StageEnd : Stage
    {
        public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageEnd().Setup(parent, source);

        public override void Init(string commandName, string[] args)
        {
            SendScenarioEnd(this);
            IsFinished = true;
        }
    }
}
