namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>A picture in one size and colour, ready to be stamped. Without a picture it is a disc with a soft edge.</summary>
public sealed class CanvasPainterBrush
{
    private Texture2D? ownTexture;

    /// <summary>A brush that leaves nothing until it is set.</summary>
    public CanvasPainterBrush() { }

    /// <inheritdoc cref="Set(Texture, float, Color32)"/>
    public CanvasPainterBrush(Texture? texture, float size, Color32 color) => Set(texture, size, color);

    /// <inheritdoc cref="Set(Texture, float, Color32)"/>
    public CanvasPainterBrush(Pixmap<Color32>? pixmap, float size, Color32 color) => Set(pixmap, size, color);

    public Texture? BrushTexture { get; private set; }

    /// <summary>The picture where it is no texture; its colours are plain, not multiplied by their alpha.</summary>
    public Pixmap<Color32>? BrushPixmap { get; private set; }

    /// <summary>The larger side, in pixels of the canvas.</summary>
    public float BrushSize { get; private set; }

    public Color32 BrushColor { get; private set; }

    /// <summary>The stamp: scaled and tinted. None where the brush has no size.</summary>
    public Pixmap<Color32>? CachedPixmap { get; private set; }

    public SkipmapCache? CachedSkipmap { get; private set; }

    /// <summary>The picture for painters that draw textures; untinted.</summary>
    public Texture? CachedTexture => ResizedPixmap == null ? null : BrushTexture ?? (ownTexture.IsAlive() ? ownTexture : ownTexture = MakeTexture(ResizedPixmap));

    public Pixmap<Color32>? OriginalSizePixmap { get; private set; }
    public Pixmap<Color32>? ResizedPixmap { get; private set; }

    public float Width => OriginalSizePixmap is { } source ? BrushSize / source.Size.Max() * source.Width : 0;
    public float Height => OriginalSizePixmap is { } source ? BrushSize / source.Size.Max() * source.Height : 0;

    /// <summary>Makes the brush anew where it has to; returns whether anything is different.</summary>
    /// <param name="size">The larger side in pixels of the canvas; 0 means the picture's own.</param>
    public bool Set(Texture? texture, float size, Color32 color) =>
        Set(texture, null, size > 0 ? size : texture?.Size2D().Max() ?? 0, color);

    /// <inheritdoc cref="Set(Texture, float, Color32)"/>
    public bool Set(Pixmap<Color32>? pixmap, float size, Color32 color) =>
        Set(null, pixmap, size > 0 ? size : pixmap?.Size.Max() ?? 0, color);

    public void Clear() => Set((Texture?)null, 0, new Color32(255, 255, 255));

    private bool Set(Texture? texture, Pixmap<Color32>? pixmap, float size, Color32 color)
    {
        var isSameShape = texture == BrushTexture && pixmap == BrushPixmap && size == BrushSize;
        if (isSameShape && color == BrushColor) return false;
        (BrushTexture, BrushPixmap, BrushSize, BrushColor) = (texture, pixmap, size, color);
        if (!isSameShape) MakeShape();
        Tint();
        return true;
    }

    private void MakeShape()
    {
        ownTexture = ownTexture.Dispose();
        (OriginalSizePixmap, ResizedPixmap) = (null, null);
        if (BrushSize == 0) return;
        var side = Math.Max(1, (int)MathF.Round(BrushSize));
        if (BrushTexture != null)
        {
            OriginalSizePixmap = (Pixmap<Color32>)BrushTexture;
            ResizedPixmap = OriginalSizePixmap.Resampled(side, side, keepAspect: true);
            // Textures hold colours that were multiplied by their alpha, by which they also mix well; the canvas does not.
            foreach (ref var pixel in ResizedPixmap.Pixels.AsSpan()) pixel = ((Color)pixel).Unpremultiply();
        }
        else if (BrushPixmap != null) ResizedPixmap = (OriginalSizePixmap = BrushPixmap).Resampled(side, side, keepAspect: true);
        else ResizedPixmap = OriginalSizePixmap = PixmapPainter.CircleBrush(BrushSize, 1);
    }

    private void Tint()
    {
        if (ResizedPixmap == null)
        {
            (CachedPixmap, CachedSkipmap) = (null, null);
            return;
        }
        // Always another one, by which painters notice the change.
        CachedPixmap = ResizedPixmap.Copy();
        foreach (ref var pixel in CachedPixmap.Pixels.AsSpan()) pixel = pixel.Multiply(BrushColor);
        // A pen changes its brush all the time, and these are large.
        (CachedSkipmap ??= new SkipmapCache()).Update(CachedPixmap, 1, 1);
    }

    private static Texture2D MakeTexture(Pixmap<Color32> pixmap) => RuntimeAssets.MarkGC(pixmap.Premultiplied().ToTexture(mipmap: false));
}
