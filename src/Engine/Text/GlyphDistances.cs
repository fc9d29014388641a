using SkiaSharp;

namespace Vuro.Engine;

/// <summary>Draws how far each texel is from the nearest edge of an outline: 128 on the edge, more inside.</summary>
internal sealed class GlyphDistances
{
    private const int CurveSteps = 6;

    private readonly List<(Vector2 From, Vector2 To)> sides = [];
    private readonly int reach;

    /// <param name="outline">In texels, y down.</param>
    public GlyphDistances(SKPath outline, int reach)
    {
        this.reach = reach;
        // Strokes that overlap must not leave their edges inside. Then each crossing leads in or out, whichever way round it goes.
        using var simple = outline.Simplify();
        AddSides(simple ?? outline);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var (from, _) in sides) (min, max) = (Vector2.Min(min, from), Vector2.Max(max, from));
        Left = (int)MathF.Floor(min.X) - reach;
        Bottom = (int)MathF.Floor(min.Y) - reach;
        Width = (int)MathF.Ceiling(max.X) + reach - Left;
        Height = (int)MathF.Ceiling(max.Y) + reach - Bottom;
    }

    /// <summary>The lower left corner from the glyph's origin, y up.</summary>
    public int Left { get; }

    public int Bottom { get; }
    public int Width { get; }
    public int Height { get; }

    public void Draw(Span<byte> target, int stride)
    {
        var nearest = new float[Width * Height];
        Array.Fill(nearest, reach * reach);
        foreach (var (from, to) in sides) Measure(nearest, from, to);
        var crossings = new List<float>();
        for (var row = 0; row < Height; row++)
        {
            FindCrossings(row + Bottom + 0.5f, crossings);
            var next = 0;
            for (var column = 0; column < Width; column++)
            {
                while (next < crossings.Count && crossings[next] < column + Left + 0.5f) next++;
                var distance = MathF.Sqrt(nearest[column + row * Width]) * (next % 2 != 0 ? 1 : -1);
                target[column + row * stride] = (byte)Math.Clamp(127.5f + distance / reach * 127.5f + 0.5f, 0, 255);
            }
        }
    }

    private void Measure(float[] nearest, Vector2 from, Vector2 to)
    {
        var corner = new Vector2(Left, Bottom);
        var (min, max) = (Vector2.Min(from, to) - corner, Vector2.Max(from, to) - corner);
        var way = to - from;
        var square = MathF.Max(way.LengthSquared(), 1e-12f);
        for (var y = Math.Max((int)min.Y - reach, 0); y < Math.Min((int)max.Y + reach + 1, Height); y++)
            for (var x = Math.Max((int)min.X - reach, 0); x < Math.Min((int)max.X + reach + 1, Width); x++)
            {
                var point = corner + new Vector2(x + 0.5f, y + 0.5f) - from;
                var distance = (point - way * Math.Clamp(Vector2.Dot(point, way) / square, 0, 1)).LengthSquared();
                ref var least = ref nearest[x + y * Width];
                if (distance < least) least = distance;
            }
    }

    /// <summary>Where the outline crosses a row, from left to right.</summary>
    private void FindCrossings(float y, List<float> crossings)
    {
        crossings.Clear();
        foreach (var (from, to) in sides)
            if (from.Y <= y != to.Y <= y)
                crossings.Add(from.X + (to.X - from.X) * (y - from.Y) / (to.Y - from.Y));
        crossings.Sort();
    }

    private void AddSides(SKPath path)
    {
        using var walk = path.CreateIterator(forceClose: true);
        var points = new SKPoint[4];
        for (var verb = walk.Next(points); verb != SKPathVerb.Done; verb = walk.Next(points))
            switch (verb)
            {
                case SKPathVerb.Line:
                    Add(Flip(points[0]), Flip(points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddCurve(Flip(points[0]), Flip(points[1]), Flip(points[1]), Flip(points[2]), isQuadratic: true);
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], walk.ConicWeight(), 1);
                    for (var i = 0; i + 2 < quads.Length; i += 2)
                        AddCurve(Flip(quads[i]), Flip(quads[i + 1]), Flip(quads[i + 1]), Flip(quads[i + 2]), isQuadratic: true);
                    break;
                case SKPathVerb.Cubic:
                    AddCurve(Flip(points[0]), Flip(points[1]), Flip(points[2]), Flip(points[3]), isQuadratic: false);
                    break;
            }
    }

    private void AddCurve(Vector2 a, Vector2 b, Vector2 c, Vector2 d, bool isQuadratic)
    {
        var last = a;
        for (var i = 1; i <= CurveSteps; i++)
        {
            var t = (float)i / CurveSteps;
            var s = 1 - t;
            var next = isQuadratic ? s * s * a + 2 * s * t * b + t * t * d : s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
            Add(last, next);
            last = next;
        }
    }

    private void Add(Vector2 from, Vector2 to)
    {
        if (from != to) sides.Add((from, to));
    }

    private static Vector2 Flip(SKPoint point) => new(point.X, -point.Y);
}
