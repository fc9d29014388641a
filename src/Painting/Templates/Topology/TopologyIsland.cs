using Vuro.ToolKit.Core.Net.Collections;

namespace Vuro.ToolKit.Painting.Topology;

/// <summary>Triangles that hang together through shared vertices.</summary>
public sealed class TopologyIsland
{
    private readonly List<int> vertices = [];
    private readonly List<(int Submesh, int[] Triangles)> regions = [];
    private int[]? adjacency;

    /// <summary>Every edge has one or two triangles, and the triangles around each vertex form one fan.</summary>
    public bool Manifold { get; private set; } = true;

    /// <summary>The island's triangles, apart for each submesh.</summary>
    public IReadOnlyList<(int Submesh, int[] Triangles)> Regions => regions;

    /// <summary>The mesh vertices in the order in which they were reached.</summary>
    public IReadOnlyList<int> Vertices => vertices;

    /// <summary>The only submesh, or -1.</summary>
    public int Submesh => regions.Count == 1 ? regions[0].Submesh : -1;

    /// <summary>The triangles when they belong to one submesh, else none.</summary>
    public int[]? Triangles => regions.Count == 1 ? regions[0].Triangles : null;

    /// <summary>The neighbour across every edge, or none when the island is not manifold or has several submeshes.</summary>
    public int[]? Adjacency
    {
        get
        {
            if (adjacency != null || !Manifold || Triangles == null) return adjacency;
            adjacency = TriangleAdjacency.Build(Triangles);
            Manifold = adjacency != null;
            return adjacency;
        }
    }

    /// <summary>Splits the triangles of a mesh into islands.</summary>
    /// <param name="separateSubmeshes">Else all of them count as the first submesh.</param>
    public static List<TopologyIsland> Extract(Mesh mesh, bool separateSubmeshes) =>
        Extract(TopologyVertex.GetSubmeshes(mesh, separateSubmeshes), mesh.Vertices.Length);

    /// <summary>Splits index arrays, one for each submesh, into islands. The arrays are rearranged.</summary>
    public static List<TopologyIsland> Extract(IReadOnlyList<int[]> submeshes, int vertexCount)
    {
        var map = TopologyVertex.MapSubmeshes(submeshes, vertexCount);
        var islands = new List<TopologyIsland>();
        foreach (var vertex in map.Values)
        {
            if (vertex.Island != null) continue;
            var island = new TopologyIsland();
            island.Propagate(map, submeshes, vertex);
            islands.Add(island);
        }
        return islands;
    }

    private void Propagate(Dictionary<int, TopologyVertex> map, IReadOnlyList<int[]> submeshes, TopologyVertex seed)
    {
        var triangles = new Dictionary<int, (HashSet<(int, int, int)> Known, List<int> Indices)>();
        var neighbours = new Dictionary<int, (int AsNext, int AsPrevious)>();
        var queue = new RingBuffer<TopologyVertex>(erase: true);
        Enqueue(seed);
        while (queue.Count > 0)
        {
            foreach (var (submesh, corner) in queue.PopFirst().Triangles)
            {
                var indices = submeshes[submesh];
                var first = corner - corner % 3;
                var next = indices[first + (corner + 1) % 3];
                var previous = indices[first + (corner + 2) % 3];
                Enqueue(map[next]);
                Enqueue(map[previous]);

                if (!triangles.TryGetValue(submesh, out var region)) triangles.Add(submesh, region = ([], []));
                if (region.Known.Add((indices[first], indices[first + 1], indices[first + 2])))
                    region.Indices.AddRange(indices.AsSpan(first, 3));

                var count = neighbours.GetValueOrDefault(next);
                neighbours[next] = (count.AsNext + 1, count.AsPrevious);
                count = neighbours.GetValueOrDefault(previous);
                neighbours[previous] = (count.AsNext, count.AsPrevious + 1);
            }
            Manifold &= IsFan(neighbours.Values);
            neighbours.Clear();
        }
        foreach (var (submesh, region) in triangles) regions.Add((submesh, region.Indices.ToArray()));

        void Enqueue(TopologyVertex vertex)
        {
            if (vertex.Island != null) return;
            vertex.Island = this;
            vertices.Add(vertex.Vertex);
            queue.AddLast(vertex);
        }
    }

    /// <summary>Around a vertex each neighbour follows once and precedes once, but for the two at the ends of an open fan.</summary>
    private static bool IsFan(IEnumerable<(int AsNext, int AsPrevious)> neighbours)
    {
        var ends = 0;
        foreach (var (asNext, asPrevious) in neighbours)
            if (asNext > 1 || asPrevious > 1 || asNext != asPrevious && ++ends == 3) return false;
        return true;
    }
}
