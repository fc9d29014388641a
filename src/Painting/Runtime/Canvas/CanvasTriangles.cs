namespace Vuro.ToolKit.Painting;

/// <summary>Which triangle of the template's mesh lies at a place of a canvas.</summary>
public sealed class CanvasTriangles(PaintableCanvas canvas)
{
    private TriangleMap? map;

    public bool IsReady => (map ??= canvas.Maps?.Triangles) != null;

    /// <param name="uv">In 0..1 of the canvas.</param>
    public int GetIndex(Vector2 uv) => GetIndex((int)(uv.X * canvas.SubWidth), (int)(uv.Y * canvas.SubHeight));

    public int GetIndex(Int2D position) => GetIndex(position.X, position.Y);

    /// <summary>The triangle at the nearest map pixel that may be painted; -1 for none.</summary>
    public int GetIndex(int x, int y)
    {
        if (!IsReady || !canvas.Zone.IsReady) return -1;
        canvas.Zone.Snap(ref x, ref y);
        return map!.Indices[x, y] - 1;
    }
}
