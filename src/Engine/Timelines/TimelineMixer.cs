namespace Vuro.Engine;

/// <summary>Sees all clips of a track at once.</summary>
public abstract class TimelineMixer
{
    /// <summary>Every frame of the timeline.</summary>
    /// <param name="inputs">The behaviours of all clips, in their order.</param>
    /// <param name="time">The player's time.</param>
    protected internal abstract void OnFrame(SceneObject? binding, IReadOnlyList<TimelineBehaviour> inputs, double time);

    /// <summary>The player was stopped or has come to the end.</summary>
    protected internal virtual void OnGraphStop() { }
}
