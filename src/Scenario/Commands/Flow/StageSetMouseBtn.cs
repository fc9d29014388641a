using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Presses a button of the scripted mouse, or lets go of it with 0.</summary>
[Stage("setmousebtn", Usage = "[BUTTON#] [STATE#]")]
public sealed class StageSetMouseBtn : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSetMouseBtn().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        MouseEmulator.Instance?.SetButton(IntArgAt(args, 0), IntArgAt(args, 1) != 0);
        IsFinished = true;
    }
}
