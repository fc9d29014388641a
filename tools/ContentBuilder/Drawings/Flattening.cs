namespace Vuro.ContentBuilder.Drawings;

/// <summary>Follows curves with straight lines that stray from them by no more than a given distance.</summary>
public static class Flattening
{
    /// <summary>The path's lines; a closed one ends where it began.</summary>
    public static IEnumerable<List<Vector2>> Flatten(SKPath path, float tolerance)
    {
        foreach (var curves in Curves.Of(path))
        {
            var line = new List<Vector2> { curves[0] };
            for (var i = 0; i + 3 < curves.Count; i += 3) Follow(line, curves[i], curves[i + 1], curves[i + 2], curves[i + 3], tolerance);
            yield return line;
        }
    }

    private static void Follow(List<Vector2> line, Vector2 a, Vector2 b, Vector2 c, Vector2 d, float tolerance)
    {
        var bend = MathF.Max((a - 2 * b + c).Length(), (b - 2 * c + d).Length()) * 3 / 4;
        var steps = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend / tolerance)), 1, 500);
        for (var i = 1; i <= steps; i++)
        {
            var t = (float)i / steps;
            var (ab, bc, cd) = (Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), Vector2.Lerp(c, d, t));
            var point = Vector2.Lerp(Vector2.Lerp(ab, bc, t), Vector2.Lerp(bc, cd, t), t);
            if (line[^1] != point) line.Add(point);
        }
    }
}
