namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Ends every sound of that name, which is the clip's own without its folder.</summary>
[Stage("soundstop", Usage = "NAME")]
public sealed class StageSoundStop : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSoundStop().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        Audio.AbortSound(ArgAt(args, 0));
        IsFinished = true;
    }
}
