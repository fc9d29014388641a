namespace Game;

/// <summary>A pencil, marker or tin of one colour.</summary>
public sealed class PencilButton : PaletteButton
{
    /// <summary>What takes the colour.</summary>
    public Picture? colorImage;

    [Stored] public ColorData Color { get; set; }

    public void SetColor(ColorData color)
    {
        Color = color;
        if (colorImage != null) colorImage.Color = color.EngineColor;
    }
}
