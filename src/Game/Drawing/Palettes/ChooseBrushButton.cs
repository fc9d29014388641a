namespace Game;

/// <summary>A sticker or a pattern.</summary>
public sealed class ChooseBrushButton : PaletteButton
{
    public BrushType BrushType;
}
