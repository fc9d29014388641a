namespace Vuro.ToolKit.Scenario.Utils;

/// <summary>Variables that the commands share.</summary>
public static class ScenarioUtils
{
    /// <summary>The factor on the speed of animations and sounds.</summary>
    public static float AnimSpeed
    {
        get => ScenarioPlayer.GetFloatVar("animspeed", 1, addBrackets: true);
        set => ScenarioPlayer.SetFloatVar("animspeed", value, addBrackets: true);
    }

    /// <summary>Seconds in which a spoken line gives way to the next.</summary>
    public static float VoiceFadeTime
    {
        get => ScenarioPlayer.GetFloatVar("voicefadetime", 0.25f, addBrackets: true);
        set => ScenarioPlayer.SetFloatVar("voicefadetime", value, addBrackets: true);
    }

    /// <inheritdoc cref="Audio.PlaySound(string, float, float, bool, bool, float?, string?)"/>
    public static Sound? PlaySound(string clipPath, float volume, float speed, bool speedIsTime, bool loop, float? timeStart, string? groupName) =>
        Audio.PlaySound(clipPath, volume, speed, speedIsTime, loop, timeStart, groupName);

    /// <inheritdoc cref="Audio.PlaySound(AudioClip?, float, float, bool, bool, float?, string?)"/>
    public static Sound? PlaySound(AudioClip? clip, float volume, float speed, bool speedIsTime, bool loop, float? timeStart, string? groupName) =>
        Audio.PlaySound(clip, volume, speed, speedIsTime, loop, timeStart, groupName);
}
