using System.Numerics;
using SkiaSharp;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>Follows curves with straight lines that stray from them by no more than a given distance.</summary>
public static class Flattening
{
    /// <summary>The path's lines; a closed one does not repeat its first point.</summary>
    public static List<List<Vector2>> Flatten(SKPath path, float tolerance)
    {
        var lines = new List<List<Vector2>>();
        var line = new List<Vector2>();
        var points = new SKPoint[4];
        using var verbs = path.CreateRawIterator();
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    lines.Add(line = [V(points[0])]);
                    break;
                case SKPathVerb.Line:
                    Add(V(points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddQuad(V(points[0]), V(points[1]), V(points[2]));
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], verbs.ConicWeight(), 2);
                    for (var i = 0; i + 2 < quads.Length; i += 2) AddQuad(V(quads[i]), V(quads[i + 1]), V(quads[i + 2]));
                    break;
                case SKPathVerb.Cubic:
                    AddCubic(V(points[0]), V(points[1]), V(points[2]), V(points[3]));
                    break;
            }
        }
        foreach (var closed in lines)
            if (closed.Count > 1 && Vector2.DistanceSquared(closed[0], closed[^1]) < 1e-8f)
                closed.RemoveAt(closed.Count - 1);
        return lines;

        void Add(Vector2 point)
        {
            if (line[^1] != point) line.Add(point);
        }

        void AddQuad(Vector2 a, Vector2 b, Vector2 c)
        {
            var steps = Steps((a - 2 * b + c).Length() / 4);
            for (var i = 1; i <= steps; i++)
            {
                var t = (float)i / steps;
                Add(Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t));
            }
        }

        void AddCubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
        {
            var steps = Steps(MathF.Max((a - 2 * b + c).Length(), (b - 2 * c + d).Length()) * 3 / 4);
            for (var i = 1; i <= steps; i++)
            {
                var t = (float)i / steps;
                var (ab, bc, cd) = (Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), Vector2.Lerp(c, d, t));
                Add(Vector2.Lerp(Vector2.Lerp(ab, bc, t), Vector2.Lerp(bc, cd, t), t));
            }
        }

        int Steps(float bend) => Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend / tolerance)), 1, 500);
    }

    private static Vector2 V(SKPoint point) => new(point.X, point.Y);
}
