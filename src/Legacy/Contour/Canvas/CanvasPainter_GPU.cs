namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// Paints by drawing the brush's picture into the pictures of the tiles. They hold colours multiplied by their alpha, unlike
/// those of <see cref="CanvasPainter_CPU"/>, and nobody finds their pixels in memory.
/// </summary>
public sealed class CanvasPainter_GPU : CanvasPainter
{
    private Material? paintMaterial, eraseMaterial;

    public CanvasPainter_GPU()
    {
        use_render = true;
        CanvasMaterial = RuntimeAssets.MarkGC(new Material(Shader.Find("Unlit/TintedTextureShader")));
    }

    public Material PaintMaterial => Living(ref paintMaterial, "Painter/PaintShader");
    public Material EraseMaterial => Living(ref eraseMaterial, "Painter/EraseShader");

    protected override void OnPaintTile(float x, float y, TextureTile tile) =>
        tile.tex_painter!.Add(new Vector2(x, y), Brush!, EraserMode ? EraseMaterial : PaintMaterial);

    protected override void UpdateTile(TextureTile tile) => tile.tex_painter!.Render();

    protected override void OnDispose()
    {
        paintMaterial = paintMaterial.Dispose();
        eraseMaterial = eraseMaterial.Dispose();
    }

    /// <summary>No renderer holds them, so a sweep between two strokes takes them along.</summary>
    private static Material Living(ref Material? material, string shader) =>
        material.IsAlive() ? material : material = RuntimeAssets.MarkGC(new Material(Shader.Find(shader)));
}
