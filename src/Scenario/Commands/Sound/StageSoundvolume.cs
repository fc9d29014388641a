/*
 * Serves four commands with one Init: the command name decides which volume gets the first
 * argument. The number is passed on without being limited here.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Sets how loud the effects, the voices, the music or everything is.</summary>
[Stage("mastervolume", Usage = "[VOLUME#]")]
[Stage("soundvolume", Usage = "[VOLUME#]")]
[Stage("voicevolume", Usage = "[VOLUME#]")]
[Stage("musicvolume", Usage = "[VOLUME#]")]
public sealed class StageSoundvolume : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSoundvolume().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        var volume = FloatArgAt(args, 0);
        switch (commandName)
        {
            case "soundvolume": Audio.SoundVolume = volume; break;
            case "voicevolume": Audio.VoiceVolume = volume; break;
            case "musicvolume": Audio.MusicVolume = volume; break;
            // Of the four names only "mastervolume" has no case of its own and ends up here; the
            // three separate volumes keep their values.
            default: AudioListener.Volume = volume; break;
        }
    }
}
