using Vuro.ToolKit.Painting;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>The lines of a part, walked in the order in which they were drawn, on a grid of about 64 cells.</summary>
internal sealed class OutlineCells
{
    private const int LongerSide = 64;

    private readonly int width, height;

    public OutlineCells(ContourPaths? lines, int textureWidth, int textureHeight)
    {
        var longer = Math.Max(textureWidth, textureHeight);
        (width, height) = (Count(textureWidth), Count(textureHeight));
        Vector2? end = null;
        foreach (var segment in lines?.IterateSegments() ?? [])
        {
            if (end != segment.StartPoint.Position) Paths.Add(new PaintPath());
            Walk(segment, Paths[^1].Points);
            end = segment.EndPoint.Position;
        }
        foreach (var path in Paths)
        {
            path.looped = path.Points.Count > 2 && path.Points[0] == path.Points[^1];
            if (path.looped) path.Points.RemoveAt(path.Points.Count - 1);
        }

        int Count(int texels) => Math.Max(1, texels * LongerSide / longer);
    }

    public List<PaintPath> Paths { get; } = [];

    /// <summary>Each cell that a line crosses, once.</summary>
    public List<ContourPoint> Points { get; } = [];

    /// <summary>Every cell names the nearest one that a line crosses.</summary>
    public ContourRefMap MakeMap()
    {
        var map = new ContourRefMap(new Pixmap<int>(width, height));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var (nearest, best) = (x + y * width, int.MaxValue);
                foreach (var point in Points)
                {
                    var distance = (point.x - x) * (point.x - x) + (point.y - y) * (point.y - y);
                    if (distance < best) (nearest, best) = (point.x + point.y * width, distance);
                }
                map[x, y] = nearest;
            }
        return map;
    }

    private void Walk(ContourSegment segment, List<Vector2> path)
    {
        var cells = new Vector2(width, height);
        (segment.Bezier * cells).Linearize((place, _, _) =>
        {
            var point = place / cells;
            if (path.Count > 0 && path[^1] == point) return;
            path.Add(point);
            var cell = new ContourPoint(Math.Clamp((int)place.X, 0, width - 1), Math.Clamp((int)place.Y, 0, height - 1), 1);
            if (!Points.Contains(cell)) Points.Add(cell);
        }, tolerance: 0.5f, subdivide: true);
    }
}
