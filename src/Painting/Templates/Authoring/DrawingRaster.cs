namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>The fine grid on which a drawing is measured. Places and lengths in it are in cells.</summary>
internal sealed class DrawingRaster(Rect rect, int width, int height)
{
    /// <summary>How much longer than its chord a piece of a curve may be when it is taken for straight.</summary>
    private const float Straightness = 0.005f;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public float CellsPerUnit { get; } = width / rect.Width;

    public Vector2 ToCells(Vector2 point) => (point - rect.Min) * CellsPerUnit;

    /// <summary>The line as straight pieces.</summary>
    public Vector2[] Flatten(DrawnPath path)
    {
        var points = new List<Vector2> { ToCells(path.Start) };
        foreach (var curve in path.Curves)
            (curve * new Vector2(CellsPerUnit)).Linearize((point, factor, _) =>
            {
                if (factor > 0) points.Add(point - rect.Min * CellsPerUnit);
            }, Straightness);
        return [.. points];
    }

    /// <summary>The distance from each cell to the nearest line; beyond the reach it is any larger number.</summary>
    public float[] MeasureDistances(IEnumerable<Vector2[]> lines, float reach)
    {
        var squares = new float[Width * Height];
        Array.Fill(squares, 4 * reach * reach);
        foreach (var line in lines)
            for (var i = 1; i < line.Length; i++) MeasureDistances(squares, line[i - 1], line[i], reach);
        for (var i = 0; i < squares.Length; i++) squares[i] = MathF.Sqrt(squares[i]);
        return squares;
    }

    /// <summary>Which cells the closed shapes hold; where two overlap there is a hole.</summary>
    public bool[] Fill(IEnumerable<Vector2[]> shapes)
    {
        var filled = new bool[Width * Height];
        var crossings = new List<(float X, int Winding)>();
        foreach (var shape in shapes)
            for (var y = 0; y < Height; y++)
            {
                FindCrossings(shape, y + 0.5f, crossings);
                var winding = 0;
                for (var i = 0; i + 1 < crossings.Count; i++)
                {
                    winding += crossings[i].Winding;
                    if (winding == 0) continue;
                    var end = FirstCellFrom(crossings[i + 1].X);
                    for (var x = FirstCellFrom(crossings[i].X); x < end; x++) filled[x + y * Width] ^= true;
                }
            }
        return filled;

        int FirstCellFrom(float x) => Math.Clamp((int)MathF.Ceiling(x - 0.5f), 0, Width);
    }

    private void MeasureDistances(float[] squares, Vector2 start, Vector2 end, float reach)
    {
        var min = Vector2.Min(start, end) - new Vector2(reach + 0.5f);
        var max = Vector2.Max(start, end) + new Vector2(reach + 0.5f);
        var (minX, maxX) = (Math.Max(0, (int)min.X), Math.Min(Width - 1, (int)max.X));
        var (minY, maxY) = (Math.Max(0, (int)min.Y), Math.Min(Height - 1, (int)max.Y));
        var way = end - start;
        var scale = way.LengthSquared() is > 0 and var length ? 1 / length : 0;
        for (var y = minY; y <= maxY; y++)
            for (var x = minX; x <= maxX; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f) - start;
                var along = Numbers.Clamp01(Vector2.Dot(point, way) * scale);
                ref var square = ref squares[x + y * Width];
                square = Math.Min(square, Vector2.DistanceSquared(point, way * along));
            }
    }

    private static void FindCrossings(Vector2[] shape, float y, List<(float X, int Winding)> crossings)
    {
        crossings.Clear();
        for (var i = 0; i < shape.Length; i++)
        {
            var (a, b) = (shape[i], shape[(i + 1) % shape.Length]);
            if (a.Y <= y == b.Y <= y) continue;
            crossings.Add((a.X + (y - a.Y) / (b.Y - a.Y) * (b.X - a.X), a.Y < b.Y ? 1 : -1));
        }
        crossings.Sort((a, b) => a.X.CompareTo(b.X));
    }
}
