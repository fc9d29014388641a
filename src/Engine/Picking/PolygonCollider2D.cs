namespace Vuro.Engine;

/// <summary>A closed line of points; where it crosses itself, what lies inside twice is outside.</summary>
public sealed class PolygonCollider2D : Collider2D
{
    public Vector2[] Points = [];

    public override Bounds Bounds => BoundsOf(Points);

    public override bool Contains(Vector2 point) => ToShape(point, out var p) && Contains(Points, p);

    /// <summary>The same for any closed line.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> line, Vector2 point)
    {
        var isInside = false;
        for (int i = 0, j = line.Length - 1; i < line.Length; j = i++)
        {
            var (a, b) = (line[i], line[j]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X) isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>From a point to the nearest place of a closed line.</summary>
    public static float Distance(ReadOnlySpan<Vector2> line, Vector2 point)
    {
        var least = float.MaxValue;
        var from = line[^1];
        foreach (var to in line)
        {
            var way = to - from;
            var share = way == default ? 0 : Numbers.Clamp01(Vector2.Dot(point - from, way) / way.LengthSquared());
            least = MathF.Min(least, Vector2.DistanceSquared(point, from + way * share));
            from = to;
        }
        return MathF.Sqrt(least);
    }
}
