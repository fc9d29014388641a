namespace Vuro.Engine;

/// <summary>The ears of a scene, on its main camera. Spatial sources sound from where they are as seen from here.</summary>
public sealed class AudioListener : Behaviour
{
    private static readonly List<AudioListener> Listening = [];

    static AudioListener() => StaticState.OnReset(() => Volume = 1);

    /// <summary>Scales everything that sounds.</summary>
    public static float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    internal static AudioListener? Current => Listening.Count > 0 ? Listening[0] : null;

    protected internal override void OnEnable() => Listening.Add(this);

    protected internal override void OnDisable() => Listening.Remove(this);
}
