using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.Sounds;

/// <summary>The game's mixer: its groups by name, and its own volumes as decibels or from 0 to 1.</summary>
public static class QuentaAudioMixer
{
    public const string ResourcePath = "AudioMixers/QuentaAudioMixer";

    private const float Silence = -144;

    private static readonly Dictionary<string, AudioMixerGroup> Groups = [];
    private static AudioMixer? mixer;

    static QuentaAudioMixer() => StaticState.OnReset(static () => mixer = null);

    /// <summary>None when the game has no mixer: then everything plays straight to the output.</summary>
    public static AudioMixer? Mixer
    {
        get
        {
            Initialize();
            return mixer;
        }
    }

    public static void Initialize()
    {
        if (mixer.IsAlive()) return;
        mixer = Resources.Load<AudioMixer>(ResourcePath);
        Groups.Clear();
        foreach (var group in mixer?.Groups ?? [])
            if (!Groups.TryAdd(group.Name, group))
                EngineLog.Error("Audio mixer groups must have unique names".WithTime());
    }

    public static AudioMixerGroup? GetGroup(string name)
    {
        Initialize();
        return Groups.GetValueOrDefault(name);
    }

    /// <param name="convertDB">The value is a volume from 0 to 1.</param>
    /// <returns>False when the mixer has no such value.</returns>
    public static bool SetFloat(string name, float value, bool convertDB = false) =>
        Mixer?.SetFloat(name, convertDB ? AudioVolumeToDecibel(value) : value) == true;

    /// <inheritdoc cref="SetFloat"/>
    public static bool GetFloat(string name, out float value, bool convertDB = false)
    {
        value = 0;
        var isKnown = Mixer?.GetFloat(name, out value) == true;
        if (convertDB) value = DecibelToAudioVolume(value);
        return isKnown;
    }

    /// <summary>Gives the value back to the mixer.</summary>
    public static bool ClearFloat(string name) => Mixer?.ClearFloat(name) == true;

    public static float AudioVolumeToDecibel(float volume) => volume > 0 ? 20 * MathF.Log10(volume) : Silence;

    public static float DecibelToAudioVolume(float decibel) => MathF.Pow(10, decibel / 20);
}
