namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>Finds what an artist has to mend before a part can be painted.</summary>
internal static class DrawingChecks
{
    private const float LargestPlace = 100_000;

    public static void Check(PartDrawing drawing)
    {
        var radius = drawing.ContourRadius;
        if (!(radius > 0 && radius < LargestPlace)) throw new DrawingException(drawing.Name, $"lines cannot be {2 * radius} thick");
        if (drawing.Paper.Count == 0) throw new DrawingException(drawing.Name, "has no paper to paint on");
        if (drawing.Lines.Count == 0) throw new DrawingException(drawing.Name, "has no line to trace");
        foreach (var path in drawing.Paper.Concat(drawing.Lines)) CheckPath(drawing, path);
        foreach (var path in drawing.Paper) CheckPaper(drawing, path);
    }

    private static void CheckPath(PartDrawing drawing, DrawnPath path)
    {
        var name = $"{drawing.Name}, {path.Name}";
        if (path.Curves.Count == 0) throw new DrawingException(name, "is a single point");
        foreach (var curve in path.Curves)
            foreach (var point in new[] { curve.Point0, curve.Point1, curve.Point2, curve.Point3 })
                if (!(Math.Abs(point.X) < LargestPlace && Math.Abs(point.Y) < LargestPlace))
                    throw new DrawingException(name, $"has a point at {point}");
        if (path.Curves.Sum(curve => curve.ArcLength(3)) < drawing.ContourRadius)
            throw new DrawingException(name, "is shorter than its line is thick");
    }

    private static void CheckPaper(PartDrawing drawing, DrawnPath path)
    {
        var gap = Vector2.Distance(path.Start, path.End);
        if (gap > drawing.ContourRadius)
            throw new DrawingException($"{drawing.Name}, {path.Name}", $"is paper but not closed: its ends are {gap:0.#} apart");
    }
}

/// <summary>A drawing that no template can be made of. The message names the shape and says what is wrong with it.</summary>
public sealed class DrawingException(string shape, string problem) : Exception($"{shape}: {problem}");
