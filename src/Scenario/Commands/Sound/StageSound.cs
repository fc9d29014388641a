using Vuro.ToolKit.ApplicationState;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>
/// Plays a sound, or with "voice" a line in the player's language in place of the one before. With "sync" it waits until so
/// many lengths of the clip have played, and tells in "[SoundSyncTime]" how many seconds those were.
/// </summary>
[Stage("sound", Usage = "[PATH] V=# S=# T=# From=# sync=# group= loop")]
[Stage("voice", Usage = "NAME V=# S=# T=# From=# sync=# loop")]
public sealed class StageSound : Stage
{
    private Sound? sound;

    /// <summary>In lengths of the clip; below 0 nobody waits.</summary>
    private float syncTime;

    private int loopCounter;
    private float prevTime;

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSound().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        if (IsSilent) return;
        var (path, group, clip) = (ArgAt(args, 0), FindArg(args, "group"), MainObject<AudioClip>());
        if (commandName == "voice")
        {
            var fadeTime = ScenarioUtils.VoiceFadeTime;
            if (fadeTime >= 0) AudioController.GetGroup(Audio.GroupNameVoice).FadeAll(fadeTime, -1);
            (path, group, clip) = ($"{AppState.instance.currentLangStr}/{path}", Audio.GroupNameVoice, null);
        }
        var isRate = FindArg(args, "T") != "";
        var speed = isRate ? 1 / FindFloatArg(args, "T", 1) : FindFloatArg(args, "S", 1) * ScenarioUtils.AnimSpeed;
        float? start = FindArg(args, "From") == "" ? null : FindFloatArg(args, "From", 1);
        var (volume, loop) = (FindFloatArg(args, "V", 1), ArgsContain(args, "loop", 1));
        sound = clip != null
            ? ScenarioUtils.PlaySound(clip, volume, speed, isRate, loop, start, group)
            : ScenarioUtils.PlaySound(path, volume, speed, isRate, loop, start, group);
        syncTime = FindFloatArg(args, "sync", -1);
        IsFinished = syncTime < 0 || sound == null;
    }

    public override void Update()
    {
        if (IsFinished) return;
        if (sound is not { Stopped: false })
        {
            IsFinished = true;
            return;
        }
        var time = sound.Time / sound.Length;
        if (time < prevTime) loopCounter++;
        prevTime = time;
        ScenarioThread.RootStage.SetFloatVar("SoundSyncTime", (time + loopCounter) * sound.Length, addBrackets: true);
        IsFinished = !sound.IsPlaying || !sound.Loop && MathF.Abs(time - 1) < 0.01f || time + loopCounter > syncTime;
    }
}
