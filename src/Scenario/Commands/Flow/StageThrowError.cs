/*
 * Throws out of Init with the first argument as the message, or with "throw_error" if there is
 * none, so IsFinished is not set here.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Ends the script with an error.</summary>
[Stage("throw_error", Usage = "[MESSAGE]")]
public sealed class StageThrowError : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageThrowError().Setup(parent, source);

    public override void Init(string commandName, string[] args) => throw new Exception(ArgAt(args, 0, "throw_error"));
}
