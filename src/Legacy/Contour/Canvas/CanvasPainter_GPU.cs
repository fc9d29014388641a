namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// Paints by drawing the brush's picture into the pictures of the tiles. They hold colours multiplied by their alpha, unlike
/// those of <see cref="CanvasPainter_CPU"/>, and nobody finds their pixels in memory.
/// </summary>
public sealed class CanvasPainter_GPU : CanvasPainter
{
    private readonly Dictionary<TextureTile, Stamps> stamps = [];

    /// <summary>Stamps of one brush that wait to be drawn into a tile, all at once.</summary>
    private sealed class Stamps
    {
        public readonly VertexBatch Quads = new();
        public CanvasPainterBrush? Brush;
    }

    public CanvasPainter_GPU()
    {
        use_render = true;
        CanvasMaterial = RuntimeAssets.MarkGC(new Material(Shader.Find("Unlit/TintedTextureShader")));
    }

    public Material PaintMaterial { get; } = RuntimeAssets.MarkGC(new Material(Shader.Find("Painter/PaintShader")));
    public Material EraseMaterial { get; } = RuntimeAssets.MarkGC(new Material(Shader.Find("Painter/EraseShader")));

    protected override void OnPaintTile(float x, float y, TextureTile tile)
    {
        if (!stamps.TryGetValue(tile, out var waiting)) stamps.Add(tile, waiting = new Stamps());
        if (waiting.Brush != Brush) UpdateTile(tile);
        waiting.Brush = Brush;
        var size = new Vector2(Brush!.Width, Brush.Height);
        waiting.Quads.AddQuad(new Rect(new Vector2(x, y) - size / 2, size), Rect.Unit, Color.White);
    }

    protected override void UpdateTile(TextureTile tile)
    {
        if (!stamps.TryGetValue(tile, out var waiting) || waiting.Quads.IsEmpty) return;
        var material = EraserMode ? EraseMaterial : PaintMaterial;
        material.Color = waiting.Brush!.BrushColor;
        // A place on the canvas is the middle of a pixel.
        var corner = new Vector2(tile.tx, tile.ty) * (tile.size - 1) - new Vector2(0.5f);
        Graphics.Draw(new DrawCall
        {
            Target = (RenderTexture)tile.texture_front!, Material = material, MainTexture = waiting.Brush.CachedTexture,
            Vertices = waiting.Quads, View = new Rect(corner, new Vector2(tile.size)),
        });
        waiting.Quads.Clear();
    }

    protected override void OnDispose()
    {
        stamps.Clear();
        PaintMaterial.Dispose();
        EraseMaterial.Dispose();
    }
}
