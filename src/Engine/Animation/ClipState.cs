namespace Vuro.Engine;

/// <summary>A clip under the name by which a <see cref="ClipAnimation"/> plays it.</summary>
public sealed class ClipState
{
    [Stored] private string name = "";
    [Stored] private AnimationClip clip = null!;

    private ClipState() { }

    internal ClipState(string name, AnimationClip clip)
    {
        this.name = name;
        this.clip = clip;
    }

    public string Name => name;
    public AnimationClip Clip => clip;
    public float Length => clip.Length;

    /// <summary>Plays while this is set.</summary>
    public bool Enabled { get; set; }

    /// <summary>Below 0 the clip runs backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds; goes on growing in loops.</summary>
    public float Time { get; set; }

    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : 0;
        set => Time = value * Length;
    }

    /// <summary>Default: as the component says, and if it says nothing, the clip.</summary>
    public ClipWrap WrapMode { get; set; }
}
