namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>As "anim", but plays the clip with the ending "_ipad" on screens that are nearly 4:3.</summary>
[Stage("animdev", Usage = StageAnim.Usage)]
public sealed class StageAnimDev : Stage
{
    private static bool? devIs43;
    private Stage? anim;

    static StageAnimDev() => StaticState.OnReset(static () => devIs43 = null);

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageAnimDev().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        devIs43 ??= Screen.Width < Screen.Height ? Screen.Width > 0.74f * Screen.Height : Screen.Width < 1.48f * Screen.Height;
        if (devIs43 == true && args.Length > 0) args = [args[0] + "_ipad", .. args[1..]];
        anim = StageAnim.Create(ParentStage, Source);
        anim.Init("anim", args);
    }

    public override void Update()
    {
        anim!.Update();
        IsFinished = anim.IsFinished;
    }
}
