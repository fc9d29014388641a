namespace Vuro.ToolKit.Painting.Topology;

/// <summary>
/// Which triangles lie side by side. For every corner the adjacency holds the corner opposite the same edge in the
/// neighbouring triangle, or a negative number where the edge is free.
/// </summary>
public static class TriangleAdjacency
{
    private const int Unvisited = int.MinValue;

    /// <summary>None when an edge has three triangles, or two that run the same way along it.</summary>
    public static int[]? Build(int[] triangles)
    {
        var adjacency = new int[triangles.Length / 3 * 3];
        var edges = new Dictionary<(int From, int To), (int First, int Second)>();
        for (var corner = 0; corner < adjacency.Length; corner++)
        {
            var from = triangles[Turn(corner, 1)];
            var to = triangles[Turn(corner, 2)];
            if (edges.TryGetValue((from, to), out var pair))
            {
                if (pair.Second >= 0) return null;
                edges[(from, to)] = (pair.First, corner);
                adjacency[corner] = pair.First;
                adjacency[pair.First] = corner;
            }
            else
            {
                if (!edges.TryAdd((to, from), (corner, -1))) return null;
                adjacency[corner] = -1;
            }
        }
        return adjacency;
    }

    /// <summary>
    /// Numbers the boundary loops -1, -2 and so on, in the adjacency and for each vertex (0 for one inside), and finds
    /// the first corner opposite a free edge (0 when there is none).
    /// </summary>
    public static (Dictionary<int, int> Boundaries, int FirstCorner) FindBoundaries(int[] triangles, int[] adjacency)
    {
        var boundaries = new Dictionary<int, int>();
        for (var corner = 0; corner < adjacency.Length; corner++)
        {
            boundaries[triangles[corner]] = 0;
            if (adjacency[corner] < 0) adjacency[corner] = Unvisited;
        }
        var (id, firstCorner) = (0, -1);
        for (var start = 0; start < adjacency.Length; start++)
        {
            if (adjacency[start] != Unvisited) continue;
            if (firstCorner < 0) firstCorner = start;
            id--;
            foreach (var corner in WalkBoundary(adjacency, start, leftward: true))
            {
                boundaries[triangles[Turn(corner, 1)]] = id;
                adjacency[corner] = id;
            }
        }
        return (boundaries, Math.Max(firstCorner, 0));
    }

    /// <summary>
    /// The corner opposite the next free edge around one end of this corner's edge: where the edge ends when going
    /// leftward, else where it begins. It is the corner itself when no edge there is free.
    /// </summary>
    public static int NextFreeEdge(int[] adjacency, int corner, bool leftward)
    {
        var start = corner;
        while (true)
        {
            corner = Turn(corner, leftward ? 1 : 2);
            if (adjacency[corner] < 0) return corner;
            corner = adjacency[corner];
            if (corner == start) return corner;
        }
    }

    /// <summary>The corners opposite all edges of a boundary loop, in order; from an inner corner it first looks for the loop.</summary>
    public static IEnumerable<int> WalkBoundary(int[] adjacency, int corner, bool leftward)
    {
        if (adjacency[corner] >= 0) corner = NextFreeEdge(adjacency, corner, leftward);
        var start = corner;
        do
        {
            yield return corner;
            corner = NextFreeEdge(adjacency, corner, leftward);
        }
        while (corner != start);
    }

    /// <summary>Another corner of the same triangle.</summary>
    public static int Turn(int corner, int steps) => corner - corner % 3 + (corner + steps) % 3;
}
