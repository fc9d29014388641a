namespace Game;

/// <summary>A sticker or a pattern.</summary>
public sealed class ChooseBrushButton : PaletteButton
{
    public BrushType BrushType;

    /// <summary>Chosen as soon as it is touched, so that the finger can pull it out of the palette.</summary>
    public bool isTakenOnTouch;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (isTakenOnTouch && Press.IsHeld) StartWobbleReaction();
    }
}
