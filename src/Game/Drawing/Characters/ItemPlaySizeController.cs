namespace Game;

/// <summary>Lets an item show a small and simple view of itself while it waits in the play zone.</summary>
public sealed class ItemPlaySizeController : Component
{
    private static readonly int Simplified = Animator.StringToHash("Simplified");

    private Animator? animator;

    public void SimplifiedItemViewEnable(bool enable)
    {
        if (!animator.IsAlive()) animator = Object.GetComponentInChildren<Animator>();
        animator?.SetBool(Simplified, enable);
    }
}
