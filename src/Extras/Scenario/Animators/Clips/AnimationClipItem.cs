namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>A clip of a sequence: when it starts, how fast, and how often it plays.</summary>
public sealed class AnimationClipItem
{
    /// <summary>Found by its name on the objects of the scene.</summary>
    public AnimationClip? clip;

    /// <summary>In frames of 1/60 s.</summary>
    public float frameStart;

    public float speed = 1;
    public int repeat = 1;

    /// <summary>The component that has the clip.</summary>
    [NotStored] public ClipAnimation? animation;

    [NotStored] public bool playStart;

    /// <summary>Plays so far.</summary>
    [NotStored] public int playCounter = 1;

    internal ClipState? State;

    internal bool IsValid => clip.IsAlive() && animation.IsAlive();
}
