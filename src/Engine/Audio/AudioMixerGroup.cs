namespace Vuro.Engine;

/// <summary>A channel of an <see cref="AudioMixer"/>: what plays through it shares its volume.</summary>
public sealed class AudioMixerGroup : EngineObject
{
    internal AudioMixerGroup(string name, float decibels)
    {
        Name = name;
        SetDecibels(decibels);
    }

    /// <summary>Read by the mixing thread.</summary>
    internal float Gain { get; private set; }

    internal float Decibels { get; private set; }

    internal void SetDecibels(float value)
    {
        Decibels = value;
        Gain = MathF.Pow(10, value / 20);
    }
}
