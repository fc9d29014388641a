namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Fades a sound in, or out when the seconds are not above 0; a volume below 0 also ends it.</summary>
[Stage("soundfade", Usage = "NAME [SECONDS#] [VOLUME#]")]
public sealed class StageSoundFade : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSoundFade().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        if (Audio.FindSound(ArgAt(args, 0)) is not { } sound) return;
        var duration = FloatArgAt(args, 1);
        var volume = args.Length > 2 ? FloatArgAt(args, 2) : duration > 0 ? 1 : 0;
        if (args.Length <= 2) duration = MathF.Abs(duration);
        sound.Fade(duration, volume);
    }
}
