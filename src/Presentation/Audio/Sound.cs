using System.Diagnostics.CodeAnalysis;
using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.Sounds;

/// <summary>
/// One clip that plays in a group, with a volume and a fade of its own. Once it has stopped it is dead; whoever still holds it
/// reads neutral values and changes nothing.
/// </summary>
public sealed class Sound(Group group, AudioSource source, bool hasOwnObjectToPlay)
{
    public const string PathToClickAudio = "UI/Sounds/SingleClick";

    private FadeInfo fade;
    private float volume = 1;

    /// <summary>The click of buttons.</summary>
    public static AudioClip? Click => Resources.Load<AudioClip>(AppSettings.IsInstalled ? AppSettings.instance.UI.UriClick : PathToClickAudio);

    /// <summary>Survives a general stop and the loss of the listener.</summary>
    public bool DontDestroy { get; set; }

    public Group Group { get; } = group;

    /// <summary>The sound's end takes the source's object with it.</summary>
    public bool HasOwnObjectToPlay { get; } = hasOwnObjectToPlay;

    public AudioSource? Source { get; set; } = source;

    /// <summary>Seconds in which it goes when the listener is lost; below 0 it plays on.</summary>
    public float UnloadFade { get; set; }

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            Update();
        }
    }

    public AudioClip? Clip
    {
        get => Live?.Clip;
        set
        {
            if (Live is { } source) source.Clip = value;
        }
    }

    public bool IsPlaying => Live is { IsPlaying: true };

    /// <summary>Seconds of the clip.</summary>
    public float Length => Clip?.Length ?? 0;

    public bool Loop
    {
        get => Live is { Loop: true };
        set
        {
            if (Live is { } source) source.Loop = value;
        }
    }

    public string? Name => Clip?.Name;

    public float Pitch
    {
        get => Live?.Pitch ?? 0;
        set
        {
            if (Live is { } source) source.Pitch = value;
        }
    }

    /// <summary>The place in the clip in seconds.</summary>
    public float Time
    {
        get => Live?.Time ?? 0;
        set
        {
            if (Live is { } source) source.Time = value;
        }
    }

    public bool Paused
    {
        get => !IsPlaying;
        set
        {
            if (Live is not { } source || source.IsPlaying != value) return;
            if (value)
            {
                source.Pause();
                // Not playing at the first sample would mean stopped.
                if (source.SamplePosition == 0) source.SamplePosition = 1;
            }
            else source.Resume();
        }
    }

    /// <summary>The seconds that the clip takes at its pitch.</summary>
    public float PlayLength
    {
        get => Length / Pitch is var length && float.IsNaN(length) ? float.PositiveInfinity : length;
        set
        {
            if (Length <= 0) Pitch = value < 0 ? -1 : 1;
            else Pitch = Length / value is var pitch && float.IsNaN(pitch) ? 0 : pitch;
        }
    }

    public bool Stopped => Clip == null || !Live!.IsPlaying && Live.SamplePosition == 0;

    private AudioSource? Live => Source.IsAlive() ? Source : null;

    /// <summary>True for a sound that is there and has not stopped.</summary>
    public static implicit operator bool([NotNullWhen(true)] Sound? sound) => sound is { Stopped: false };

    /// <summary>From the current volume to another; see <see cref="FadeInfo.Initialize"/>.</summary>
    public void Fade(float duration, float volume) => fade.Initialize(this.volume, volume, duration);

    /// <summary>Ends the sound for its holders at once, and for the ear after some seconds.</summary>
    public void Destroy(float time)
    {
        if (Live is { } source) EngineObject.Destroy(HasOwnObjectToPlay ? source.Object : source, time);
        Source = null;
    }

    public void Update()
    {
        if (Live is not { } source) return;
        if (!fade.Update(ref volume))
        {
            Destroy(0);
            return;
        }
        source.Volume = volume * Group.Volume;
        source.Mute = !Group.Enabled;
    }
}
