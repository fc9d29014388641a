/*
 * Does all its work in Init and finishes there: it changes the clock settings of ScenarioPlayer,
 * then calls UpdateTimeVars even when no argument matched.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Says what the scenario clock shows: game time, real time, or how far a sound has played.</summary>
[Stage("syncto", Usage = "gametime realtime sound=")]
public sealed class StageSyncTo : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSyncTo().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        var isGameTime = ArgsContain(args, "gametime");
        // Game time wins if both words are given. Either word drops the current sound, so this
        // must come before the sound is looked up.
        if (isGameTime || ArgsContain(args, "realtime")) (ScenarioPlayer.SyncTimeRealtime, ScenarioPlayer.SyncTimeSound) = (!isGameTime, null);
        if (FindArg(args, "sound") is { Length: > 0 } name)
        {
            var camera = Camera.Main?.Transform;
            // A child of the main camera goes before a sound found by name; if neither exists, the
            // setting stays as it is.
            if ((camera?.Find(name) ?? camera?.Find("Audio:" + name)) is { } child) ScenarioPlayer.SyncTimeSound = child.GetComponent<AudioSource>();
            else if (Audio.FindSound(name) is { } sound) ScenarioPlayer.SyncTimeSound = sound.Source;
        }
        ScenarioPlayer.UpdateTimeVars();
    }
}
