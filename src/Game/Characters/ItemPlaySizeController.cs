namespace Game;

/// <summary>Lets an item show a small and simple view of itself while it waits in the play zone.</summary>
public sealed class ItemPlaySizeController : Component
{
    private static readonly int Simplified = Animator.StringToHash("Simplified");

    private Animator? animator;

    /// <summary>It shows its whole view, and has grown to it.</summary>
    public bool IsWhole => !animator.IsAlive() || animator.CurrentState.IsTag("Default") && !animator.GetBool(Simplified);

    public void SimplifiedItemViewEnable(bool enable)
    {
        if (!animator.IsAlive()) animator = Object.GetComponentInChildren<Animator>();
        animator?.SetBool(Simplified, enable);
    }
}
