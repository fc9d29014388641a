namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// Brings the stamps of a <see cref="CanvasPainter_GPU"/> into the picture of one tile, all at once. It comes and goes with the
/// tile, and is used again like all of it.
/// </summary>
public sealed class TexturePainter
{
    private readonly VertexBatch stamps = new();
    private CanvasPainter.TextureTile? tile;
    private CanvasPainterBrush? brush;
    private Material? material;

    public static TexturePainter Create(CanvasPainter.TextureTile? tile)
    {
        var painter = new TexturePainter();
        painter.Init(tile);
        return painter;
    }

    /// <summary>Goes to another tile, or to none; stamps that wait are lost.</summary>
    public void Init(CanvasPainter.TextureTile? tile)
    {
        stamps.Clear();
        (this.tile, brush, material) = (tile, null, null);
    }

    /// <summary>One more stamp. Those of another brush are drawn before it.</summary>
    /// <param name="place">On the canvas.</param>
    /// <param name="material">Paints, or takes away.</param>
    public void Add(Vector2 place, CanvasPainterBrush brush, Material material)
    {
        if (brush != this.brush || material != this.material) Render();
        (this.brush, this.material) = (brush, material);
        var size = new Vector2(brush.Width, brush.Height);
        stamps.AddQuad(new Rect(place - size / 2, size), Rect.Unit, Color.White);
    }

    /// <summary>Draws what waits.</summary>
    public void Render()
    {
        if (stamps.IsEmpty || tile == null) return;
        material!.Color = brush!.BrushColor;
        // A place on the canvas is the middle of a pixel.
        var corner = new Vector2(tile.tx, tile.ty) * (tile.size - 1) - new Vector2(0.5f);
        Graphics.Draw(new DrawCall
        {
            Target = (RenderTexture)tile.texture_front!, Material = material, MainTexture = brush.CachedTexture,
            Vertices = stamps, View = new Rect(corner, new Vector2(tile.size)),
        });
        stamps.Clear();
    }
}
