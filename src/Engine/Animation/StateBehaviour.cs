namespace Vuro.Engine;

/// <summary>
/// Something that happens beside the clip of a state or of a group of states. Every animator has copies of its own, made
/// from the ones in the controller.
/// </summary>
public abstract class StateBehaviour
{
    public Animator Animator { get; internal set; } = null!;

    /// <summary>The way to the state, or into the group, begins.</summary>
    protected internal virtual void OnEnter() { }

    /// <summary>The way to another state, or out of the group, begins.</summary>
    protected internal virtual void OnExit() { }

    /// <summary>The animator was switched off or lost its controller while the state lasted.</summary>
    protected internal virtual void OnDisable() { }
}
