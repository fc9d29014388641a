using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

namespace Game;

/// <summary>The commands with which a script writes the logo.</summary>
public static class ScenarioExtensionDrawLogo
{
    public static void Register() => ScenarioStages.Register(typeof(Stage_Draw_Logo), typeof(Stage_FixedStep_Logo), typeof(Stage_SetMouseBtn_Logo));

    /// <summary>Puts the pen on the sheets, or takes it away.</summary>
    [Stage("draw_logo", Usage = "[SCALE#] begin end ◆")]
    public sealed class Stage_Draw_Logo : Stage
    {
        public static Stage Create(Stage? parent, ScenarioEntry? source) => new Stage_Draw_Logo().Setup(parent, source);

        public override void Init(string commandName, string[] args)
        {
            foreach (var sheet in GatherObjects<LogoPaintable>().ToList())
            {
                if (ArgsContain(args, "begin")) sheet.BeginPainting(FloatArgAt(args, 0, 1));
                if (ArgsContain(args, "end")) sheet.EndPainting();
            }
            IsFinished = true;
        }
    }

    /// <summary>How close together the pen's places are taken.</summary>
    [Stage("fixedstep_logo", Usage = "[SECONDS#]")]
    public sealed class Stage_FixedStep_Logo : Stage
    {
        public static Stage Create(Stage? parent, ScenarioEntry? source) => new Stage_FixedStep_Logo().Setup(parent, source);

        public override void Init(string commandName, string[] args)
        {
            Time.FixedStep = FloatArgAt(args, 0, 0.02f);
            IsFinished = true;
        }
    }

    [Stage("setmousebtn_logo", Usage = "[BUTTON#] [STATE#]")]
    public sealed class Stage_SetMouseBtn_Logo : Stage
    {
        public static Stage Create(Stage? parent, ScenarioEntry? source) => new Stage_SetMouseBtn_Logo().Setup(parent, source);

        public override void Init(string commandName, string[] args)
        {
            MouseEmulator.Instance?.SetButton(IntArgAt(args, 0), IntArgAt(args, 1) != 0);
            IsFinished = true;
        }
    }
}
