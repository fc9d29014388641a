namespace Vuro.Engine;

/// <summary>One area of one colour, or what a round pen of one colour drew.</summary>
/// <param name="Triangles">Three numbers each into the points of all edges in order; together they fill the area.</param>
public sealed record VectorShape(Color32 Color, IReadOnlyList<VectorEdge> Edges, int[] Triangles)
{
    public IReadOnlyList<PenLine> Lines { get; init; } = [];

    /// <summary>The shape elsewhere.</summary>
    /// <param name="place">Where each point goes.</param>
    /// <param name="scale">How much larger it becomes.</param>
    public VectorShape Placed(Func<Vector2, Vector2> place, float scale) => this with
    {
        Edges = [.. Edges.Select(e => new VectorEdge([.. e.Points.Select(place)], [.. e.Room.Select(r => r * scale)], e.IsCovered))],
        Lines = [.. Lines.Select(l => new PenLine([.. l.Points.Select(place)], l.Width * scale))],
    };
}

/// <summary>
/// A closed line around an area, in the picture's units with y up; it runs against the clock, or with it around a hole.
/// </summary>
/// <param name="Room">For each point half the thickness of the area there, so that thin lines fade instead of breaking up.</param>
/// <param name="IsCovered">For each point whether the side from there to the next lies under ink and needs no soft rim.</param>
public sealed record VectorEdge(Vector2[] Points, float[] Room, bool[] IsCovered);

/// <summary>The way of a round pen; a closed one ends where it began.</summary>
public sealed record PenLine(Vector2[] Points, float Width)
{
    /// <summary>The line when the pen has gone only a share of its way.</summary>
    public PenLine Begun(float share)
    {
        var length = 0f;
        for (var i = 1; i < Points.Length; i++) length += Vector2.Distance(Points[i - 1], Points[i]);
        var (left, next) = (length * share, 1);
        while (next < Points.Length && Vector2.Distance(Points[next - 1], Points[next]) is var step && step <= left)
        {
            left -= step;
            next++;
        }
        return next == Points.Length ? this
            : this with { Points = [.. Points.AsSpan(0, next), Points[next - 1] + left * Vector2.Normalize(Points[next] - Points[next - 1])] };
    }
}
