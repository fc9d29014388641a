namespace Vuro.ContentBuilder.Drawings;

/// <summary>
/// The opaque pen lines above a shape. Where its edge runs along below one of them nobody sees it: it needs neither a soft
/// rim nor many points there.
/// </summary>
/// <param name="reach">How far from the middle of a line an edge may stray, as a part of the line's width.</param>
public sealed class Cover(IReadOnlyList<PenLine> lines, float reach = 0.15f)
{
    public static readonly Cover None = new([]);

    /// <summary>So much room that nothing fades at any size.</summary>
    private const float Wide = 100;

    public bool IsEmpty => lines.Count == 0;

    /// <summary>Makes the edge along a ring, without the points that its hidden parts do not need.</summary>
    public VectorEdge EdgeAlong(Vector2[] ring, float[] room)
    {
        var count = ring.Length;
        var isHidden = ring.Select((p, i) => !IsEmpty && Hides(p, ring[(i + 1) % count])).ToArray();
        var start = Enumerable.Range(0, count).FirstOrDefault(IsNeeded);
        var kept = new List<int>();
        for (var i = start; i < start + count;)
        {
            kept.Add(i % count);
            var next = i + 1;
            while (next < start + count && next - i < count / 3 && !IsNeeded(next) && IsStraight(i, next + 1)) next++;
            i = next;
        }
        return new VectorEdge([.. kept.Select(i => ring[i])], [.. kept.Select(i => Hidden(i - 1) && Hidden(i) ? Wide : room[i])], [.. kept.Select(Hidden)]);

        bool Hidden(int side) => isHidden[(side + count) % count];

        // Where an edge comes out from below the ink a second point stays near: what is special about the first then reaches no far place.
        bool IsNeeded(int i) => !(Hidden(i - 2) && Hidden(i - 1) && Hidden(i) && Hidden(i + 1));

        // The straight way between two points stays near all that lie between them, and below the ink.
        bool IsStraight(int first, int last)
        {
            var (a, b) = (ring[first % count], ring[last % count]);
            if (!Hides(a, b)) return false;
            for (var i = first + 1; i < last; i++)
                if (Distance(ring[i % count], a, b) > RoomAt(ring[i % count]))
                    return false;
            return true;
        }
    }

    private bool Hides(Vector2 a, Vector2 b)
    {
        var steps = (int)(Vector2.Distance(a, b) / 4) + 1;
        for (var i = 0; i <= steps; i++)
            if (RoomAt(Vector2.Lerp(a, b, (float)i / steps)) <= 0)
                return false;
        return true;
    }

    /// <summary>How far a point may still move without being seen; nothing where it is seen already.</summary>
    private float RoomAt(Vector2 point)
    {
        var most = 0f;
        foreach (var line in lines)
            for (var i = 1; i < line.Points.Length; i++)
                most = MathF.Max(most, line.Width * reach - Distance(point, line.Points[i - 1], line.Points[i]));
        return most;
    }

    private static float Distance(Vector2 point, Vector2 a, Vector2 b)
    {
        var way = b - a;
        var length = way.LengthSquared();
        var along = length > 0 ? Math.Clamp(Vector2.Dot(point - a, way) / length, 0, 1) : 0;
        return Vector2.Distance(point, a + way * along);
    }
}
