namespace Vuro.ToolKit.Painting.Utilities;

/// <summary>Which vertices, edges and triangles of an index list touch each other.</summary>
public sealed class GraphMesh
{
    private readonly Dictionary<int, GraphMeshVertex> vertexMap = [];
    private readonly HashSet<GraphMeshEdge> known = new(ReferenceEqualityComparer.Instance);
    private readonly List<GraphMeshEdge> edges = [];
    private readonly List<GraphMeshTriangle> triangles = [];

    /// <param name="indexes">The vertex numbers of all primitives, one after the other.</param>
    /// <param name="primitiveSize">1 for vertices, 2 for edges, 3 for triangles.</param>
    public GraphMesh(IReadOnlyList<int> indexes, int primitiveSize)
    {
        if (primitiveSize is < 1 or > 3)
            throw new ArgumentException("Primitive size must be 1 (vertices), 2 (edges) or 3 (triangles)");
        for (var i = 0; i < indexes.Count; i += primitiveSize)
        {
            var vertex = TryAddVertex(indexes[i]);
            if (primitiveSize == 2) TryAddEdge(vertex.GetEdge(TryAddVertex(indexes[i + 1])));
            if (primitiveSize == 3) Add(new GraphMeshTriangle(vertex, TryAddVertex(indexes[i + 1]), TryAddVertex(indexes[i + 2])));
        }
    }

    public IReadOnlyDictionary<int, GraphMeshVertex> VertexMap => vertexMap;
    public IEnumerable<GraphMeshVertex> Vertices => vertexMap.Values;
    public IReadOnlyList<GraphMeshEdge> Edges => edges;
    public IReadOnlyList<GraphMeshTriangle> Triangles => triangles;

    /// <summary>The edges with so many triangles; those with one make up the border.</summary>
    /// <param name="maxRank">Below 0 it is the same as the least.</param>
    public IEnumerable<GraphMeshEdge> EdgesOfRank(int minRank, int maxRank = -1) =>
        edges.Where(e => e.Triangles.Count >= minRank && e.Triangles.Count <= (maxRank < 0 ? minRank : maxRank));

    /// <summary>A mesh of only those edges of a triangle list.</summary>
    public static GraphMesh CreateEdgesOfRank(IReadOnlyList<int> triangleIndexes, int minRank, int maxRank = -1) =>
        new([.. new GraphMesh(triangleIndexes, 3).EdgesOfRank(minRank, maxRank).SelectMany(e => new[] { e.Vertex0.Index, e.Vertex1.Index })], 2);

    /// <summary>The vertex of a number, made on first use.</summary>
    public GraphMeshVertex TryAddVertex(int index)
    {
        if (!vertexMap.TryGetValue(index, out var vertex)) vertexMap.Add(index, vertex = new GraphMeshVertex(index));
        return vertex;
    }

    public void TryAddEdge(GraphMeshEdge edge)
    {
        if (known.Add(edge)) edges.Add(edge);
    }

    private void Add(GraphMeshTriangle triangle)
    {
        triangles.Add(triangle);
        foreach (var edge in new[] { triangle.Edge0, triangle.Edge1, triangle.Edge2 })
        {
            edge.Triangles.Add(triangle);
            TryAddEdge(edge);
        }
    }
}
