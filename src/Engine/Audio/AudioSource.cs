namespace Vuro.Engine;

/// <summary>
/// Plays one clip at a time. A clip that ends by itself leaves the source not playing and at sample 0; a pause keeps the place.
/// </summary>
public sealed class AudioSource : Behaviour
{
    private const float HighestPitch = 1000;

    /// <summary>Half the width of the usual view: there a spatial source sounds fully from its side; twice as far away it is silent.</summary>
    private const float HalfView = 1200;

    [Stored] private AudioClip? clip;
    [Stored] private AudioMixerGroup? group;
    [Stored] private float volume = 1, pitch = 1, spatialBlend;
    [Stored] private bool isLooping, isMuted;
    private Voice? voice;
    private int position;
    private bool isPaused;

    /// <summary>Whether it starts by itself each time it goes on.</summary>
    [Stored] public bool PlayOnWake { get; set; }

    /// <summary>Another clip ends the one that plays.</summary>
    public AudioClip? Clip
    {
        get => clip is { IsAlive: true } ? clip : null;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    /// <summary>None plays straight to the output.</summary>
    public AudioMixerGroup? Group
    {
        get => group;
        set
        {
            group = value;
            ApplySound();
        }
    }

    /// <summary>0..1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            ApplySound();
        }
    }

    public bool Mute
    {
        get => isMuted;
        set
        {
            isMuted = value;
            ApplySound();
        }
    }

    public bool Loop
    {
        get => isLooping;
        set
        {
            isLooping = value;
            ApplySound();
        }
    }

    /// <summary>0 sounds the same from everywhere, 1 from where the source is.</summary>
    public float SpatialBlend
    {
        get => spatialBlend;
        set
        {
            spatialBlend = Math.Clamp(value, 0, 1);
            ApplySound();
        }
    }

    /// <summary>The speed: below 0 plays backwards, at 0 the sound stands still, silent, and counts as playing.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = float.IsNaN(value) ? 0 : Math.Clamp(value, -HighestPitch, HighestPitch);
            // Streams run forwards only.
            if (IsPlaying && voice!.Streams && pitch < 0) Begin(SamplePosition);
            else ApplySound();
        }
    }

    public bool IsPlaying => voice is { IsOver: false };

    /// <summary>In samples of the clip, from 0.</summary>
    public int SamplePosition
    {
        get => voice == null ? position : voice.IsOver ? 0 : voice.Position;
        set
        {
            var place = Math.Clamp(value, 0, Math.Max(0, (Clip?.SampleCount ?? 0) - 1));
            if (IsPlaying) Begin(place);
            else (voice, position) = (null, place);
        }
    }

    /// <summary>The place in the clip in seconds.</summary>
    public float Time
    {
        get => Clip == null ? 0 : (float)SamplePosition / clip!.Rate;
        set => SamplePosition = (int)Math.Clamp((double)value * (Clip?.Rate ?? 0), 0, int.MaxValue);
    }

    /// <summary>Starts at the current place; while it plays already, anew.</summary>
    public void Play()
    {
        if (IsPlaying) Begin(pitch < 0 ? clip!.SampleCount - 1 : 0);
        else Begin(SamplePosition);
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        Halt(SamplePosition);
        isPaused = true;
    }

    /// <summary>Goes on after a pause; otherwise nothing.</summary>
    public void Resume()
    {
        if (isPaused) Begin(position);
    }

    public void Stop() => Halt(0);

    protected internal override void OnEnable()
    {
        if (PlayOnWake) Play();
    }

    protected internal override void OnDisable() => Stop();

    protected internal override void LateUpdate()
    {
        if (spatialBlend > 0 && IsPlaying) ApplySound();
    }

    private void Begin(int place)
    {
        Halt(0);
        if (!IsActiveAndEnabled || Clip is not { SampleCount: > 0 }) return;
        voice = new Voice(clip!, place);
        ApplySound();
        SoundMix.Start(voice);
    }

    private void Halt(int place)
    {
        voice?.End();
        voice = null;
        position = place;
        isPaused = false;
    }

    private void ApplySound()
    {
        if (voice == null) return;
        var loudness = isMuted ? 0 : volume;
        var (left, right) = spatialBlend > 0 ? Placed() : (1, 1);
        (voice.Left, voice.Right) = (left * loudness, right * loudness);
        (voice.Pitch, voice.Loop, voice.Group) = (pitch, isLooping, group);
    }

    private (float Left, float Right) Placed()
    {
        if (AudioListener.Current is not { } listener) return (1, 1);
        var away = Vector3.Transform(Transform.Position - listener.Transform.Position, Quaternion.Conjugate(listener.Transform.Rotation)) / HalfView;
        var side = Math.Clamp(away.X, -1, 1) * 0.7f;
        var near = Math.Clamp(2 - new Vector2(away.X, away.Y).Length(), 0, 1);
        return (float.Lerp(1, near * (1 - MathF.Max(side, 0)), spatialBlend), float.Lerp(1, near * (1 + MathF.Min(side, 0)), spatialBlend));
    }
}
