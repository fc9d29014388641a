namespace Game;

/// <summary>A button that stays lit while its tool or colour is in use.</summary>
public abstract class PaletteButton : UIButton
{
    public static readonly int Show = Animator.StringToHash("Show"), Hide = Animator.StringToHash("Hide");

    private Animator? animator;

    protected override void Wake()
    {
        base.Wake();
        animator = GetComponent<Animator>();
    }

    /// <summary>Whoever pulls a pen or a pot onto the paper wants it.</summary>
    public override void OnPointerExit(PointerEvent pointer)
    {
        if (Press.IsHeld && Transform.InverseTransformPoint(GetComponentInParent<Canvas>()!.Camera!.ScreenToWorld(new Vector3(pointer.Position, 0))).X < 0) StartWobbleReaction();
        base.OnPointerExit(pointer);
    }

    public new virtual void HighlightButton() => Trigger(Show, Hide);

    public new virtual void DeHighlightButton() => Trigger(Hide, Show);

    private void Trigger(int wanted, int opposite)
    {
        // One that was never taken must not undo a later one.
        animator?.ResetTrigger(opposite);
        animator?.SetTrigger(wanted);
    }
}
