namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Paints into pixels in memory; what changed is shown at the end of a pass.</summary>
public sealed partial class CanvasPainter_CPU : CanvasPainter
{
    private readonly PixmapPainter pixmap_painter = new();
    private bool prev_eraser_mode;
    private CanvasPainterBrush? PrevBrush;
    private Pixmap<Color32>? PrevBrush_CachedPixmap;
    private SkipmapCache? PrevBrush_CachedSkipmap;

    public CanvasPainter_CPU() => use_pixmap = true;

    /// <summary>The pixel of the canvas on which the first of the stamp lies.</summary>
    public int BlitX { get; private set; }

    /// <inheritdoc cref="BlitX"/>
    public int BlitY { get; private set; }

    public Pixmap<Color32>? BakedBrushPixmap => pixmap_painter.Brush;
    public uint[]? Skipmap => pixmap_painter.Skipmap;
    public bool IsStroke => pixmap_painter.IsStroke;

    /// <summary>Stamps the brush, as it lies now, into a picture whose first pixel is (-ofsX, -ofsY) of the canvas.</summary>
    public void PaintPixmap(Pixmap<Color32> target, int ofsX, int ofsY)
    {
        var (x, y) = (ofsX + BlitX, ofsY + BlitY);
        if (EraserMode) pixmap_painter.Paint<PaintOp_Erase>(target, x, y);
        else if (PaintMode == PaintModes.Add) pixmap_painter.Paint<PaintOp_Add>(target, x, y);
        else if (PaintMode == PaintModes.AlphaMax) pixmap_painter.Paint<PaintOp_AlphaMax>(target, x, y);
        else pixmap_painter.Paint<PaintOp_AlphaBlend>(target, x, y);
    }

    /// <summary>A brush that is another one now, or looks another way, begins a new stroke.</summary>
    public void CheckBrushChanges()
    {
        if (Brush == PrevBrush && Brush?.CachedPixmap == PrevBrush_CachedPixmap && Brush?.CachedSkipmap == PrevBrush_CachedSkipmap) return;
        (PrevBrush, PrevBrush_CachedPixmap, PrevBrush_CachedSkipmap) = (Brush, Brush?.CachedPixmap, Brush?.CachedSkipmap);
        pixmap_painter.SetBrush(PrevBrush_CachedPixmap, PrevBrush_CachedSkipmap);
    }

    protected override void OnBegin()
    {
        CheckBrushChanges();
        if (EraserMode != prev_eraser_mode) pixmap_painter.EndStroke();
        prev_eraser_mode = EraserMode;
    }

    protected override void OnPaint(float x, float y)
    {
        CheckBrushChanges();
        if (BakedBrushPixmap is not { } stamp) return;
        BlitX = (int)MathF.Round(x) - stamp.Width / 2;
        BlitY = (int)MathF.Round(y) - stamp.Height / 2;
        pixmap_painter.Move(BlitX, BlitY, endStroke: false);
    }

    protected override (Int2D Min, Int2D Max) CoveredPixels(float x, float y)
    {
        // One more to the left and below: where a tile begins there, its neighbour ends with the same pixels.
        var size = BakedBrushPixmap?.Size ?? default;
        return (new Int2D(BlitX - 1, BlitY - 1), new Int2D(BlitX + size.X - 1, BlitY + size.Y - 1));
    }

    protected override void OnPaintTile(float x, float y, TextureTile tile)
    {
        var (ofsX, ofsY) = ((1 - TileSize) * tile.tx, (1 - TileSize) * tile.ty);
        PaintPixmap(tile.pixmap!, ofsX, ofsY);
        if (BakedBrushPixmap is { } stamp) tile.MarkChanged(new IntRect(ofsX + BlitX, ofsY + BlitY, stamp.Width, stamp.Height));
    }

    protected override void UpdateTile(TextureTile tile) => tile.ShowPixels();

    protected override void OnDispose()
    {
        (PrevBrush, PrevBrush_CachedPixmap, PrevBrush_CachedSkipmap) = (null, null, null);
        pixmap_painter.SetBrush(null, null);
    }
}
