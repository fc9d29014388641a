using NetTopologySuite.Geometries;
using NetTopologySuite.Simplify;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>
/// An area with smooth edges as plain polygons that do not overlap: outer rings run one way round, holes the other, and no
/// ring crosses itself or another.
/// </summary>
public sealed class Region
{
    /// <summary>How far an edge may stray from the drawn curve, in the drawing's units: nothing at any size a screen shows.</summary>
    public const float Tolerance = 0.08f;

    private Region(List<Piece> pieces) => Pieces = pieces;

    public IReadOnlyList<Piece> Pieces { get; }

    /// <summary>One outer ring, against the clock as one sees it, and its holes, with the clock.</summary>
    public sealed record Piece(Vector2[] Outer, List<Vector2[]> Holes)
    {
        public IEnumerable<Vector2[]> Rings => [Outer, .. Holes];
    }

    /// <summary>The area that a path fills.</summary>
    public static Region Of(SKPath path)
    {
        using var builder = new SKPathBuilder { FillType = path.FillType };
        foreach (var line in Flattening.Flatten(path, Tolerance))
            if (line.Count > 2)
                builder.AddPoly([.. line.Select(p => new SKPoint(p.X, p.Y))], close: true);
        using var lines = builder.Detach();
        using var simple = lines.Simplify();
        var rings = Flattening.Flatten(simple ?? lines, Tolerance).Select(Thin).Where(r => r.Length > 2 && MathF.Abs(Area(r)) > 1e-3f).Select(GuardThorns).ToList();
        return new Region(Nest(rings));
    }

    /// <summary>
    /// Leaves out points that the edge does not need. Those that lie almost on a straight line would make triangles so thin that
    /// they turn over when the soft rim is laid out.
    /// </summary>
    private static Vector2[] Thin(List<Vector2> ring)
    {
        var kept = DouglasPeuckerLineSimplifier.Simplify([.. ring.Select(p => new Coordinate(p.X, p.Y))], Tolerance / 2, isPreserveEndpoint: false);
        return [.. kept.SkipLast(1).Select(p => new Vector2((float)p.X, (float)p.Y))];
    }

    /// <summary>
    /// Sets points beside the tip of every thorn. What is thin fades, and the soft rim leans over there: a long side must not
    /// fade and lean with it. The second point stands where there is room enough again.
    /// </summary>
    private static Vector2[] GuardThorns(Vector2[] ring)
    {
        const float beside = 0.75f, wide = 3;
        var guarded = new List<Vector2>(ring.Length);
        for (var i = 0; i < ring.Length; i++)
        {
            var (before, here, after) = (ring[(i + ring.Length - 1) % ring.Length], ring[i], ring[(i + 1) % ring.Length]);
            var (coming, going) = (here - before, after - here);
            var turn = Vector2.Dot(coming, going);
            var isThorn = turn < -0.4f * coming.Length() * going.Length();
            var roomy = -turn / MathF.Max(MathF.Abs(Cross(coming, going)), 1e-6f) * wide;
            Add(-coming, roomy);
            Add(-coming, beside);
            guarded.Add(here);
            Add(going, beside);
            Add(going, roomy);

            void Add(Vector2 way, float distance)
            {
                if (isThorn && distance >= beside && way.Length() > 3 * distance) guarded.Add(here + Vector2.Normalize(way) * distance);
            }
        }
        return [.. guarded];
    }

    /// <summary>Finds for each ring whether it is a hole, and in what.</summary>
    private static List<Piece> Nest(List<Vector2[]> rings)
    {
        rings.Sort((a, b) => MathF.Abs(Area(b)).CompareTo(MathF.Abs(Area(a))));
        var around = rings.Select((ring, i) => rings.Take(i).Where(other => PolygonCollider2D.Contains(other, InsidePoint(ring))).ToList()).ToList();
        var pieces = new Dictionary<Vector2[], Piece>();
        for (var i = 0; i < rings.Count; i++)
            if (around[i].Count % 2 == 0)
                pieces.Add(rings[i], new Piece(Turned(rings[i], positive: false), []));
        for (var i = 0; i < rings.Count; i++)
            if (around[i].Count % 2 == 1)
                pieces[around[i].Last(pieces.ContainsKey)].Holes.Add(Turned(rings[i], positive: true));
        return [.. pieces.Values];
    }

    /// <summary>A point just inside of a ring's longest edge.</summary>
    private static Vector2 InsidePoint(Vector2[] ring)
    {
        var longest = Enumerable.Range(0, ring.Length).MaxBy(i => Vector2.DistanceSquared(ring[i], ring[(i + 1) % ring.Length]));
        var (a, b) = (ring[longest], ring[(longest + 1) % ring.Length]);
        var across = Vector2.Normalize(new Vector2(a.Y - b.Y, b.X - a.X)) * MathF.Sign(Area(ring));
        return (a + b) / 2 + across * 1e-3f;
    }

    /// <summary>Above 0 when the ring turns from x towards y.</summary>
    public static float Area(Vector2[] ring)
    {
        var sum = 0f;
        for (int i = 0, j = ring.Length - 1; i < ring.Length; j = i++) sum += Cross(ring[j], ring[i]);
        return sum / 2;
    }

    private static Vector2[] Turned(Vector2[] ring, bool positive) => Area(ring) > 0 == positive ? ring : [.. ring.Reverse()];

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
