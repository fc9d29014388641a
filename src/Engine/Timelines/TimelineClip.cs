namespace Vuro.Engine;

/// <summary>What is written down of one clip; what it does is up to the behaviour that it makes for each player.</summary>
public abstract class TimelineClip
{
    /// <summary>Seconds from the start of the timeline.</summary>
    public double Start;

    /// <summary>Seconds; 0 is as long as the clip's own content.</summary>
    public double Duration;

    /// <summary>How much of the content is left out at the beginning, in seconds.</summary>
    public double ClipIn;

    public double Speed = 1;

    /// <summary>How long the content lasts.</summary>
    protected virtual double ContentDuration => 5;

    public double Length => Duration > 0 ? Duration : ContentDuration / Speed;

    public double End => Start + Length;

    /// <summary>Called when a player gets its timeline ready.</summary>
    /// <param name="owner">The player's object.</param>
    protected internal abstract TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner);
}
