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

/// <summary>A vertex of a mesh by its number, with the edges that meet there.</summary>
public sealed class GraphMeshVertex(int index) : IEquatable<GraphMeshVertex>
{
    public int Index { get; } = index;
    public List<GraphMeshEdge> Edges { get; } = [];

    /// <summary>The edge to another vertex; a new one is known to both, but not yet to the mesh.</summary>
    public GraphMeshEdge GetEdge(GraphMeshVertex other) =>
        Edges.Find(e => other.Equals(e.GetOther(this))) ?? new GraphMeshEdge(this, other);

    public GraphMeshEdge? GetOtherEdge(GraphMeshEdge edge) => Edges.Find(e => !e.Equals(edge));

    public bool Equals(GraphMeshVertex? other) => other?.Index == Index;
    public override bool Equals(object? obj) => Equals(obj as GraphMeshVertex);
    public override int GetHashCode() => Index;
}

/// <summary>An edge of a mesh with the triangles on its sides; the order of its ends makes no difference.</summary>
public sealed class GraphMeshEdge : IEquatable<GraphMeshEdge>
{
    public GraphMeshEdge(GraphMeshVertex vertex0, GraphMeshVertex vertex1)
    {
        (Vertex0, Vertex1) = (vertex0, vertex1);
        vertex0.Edges.Add(this);
        vertex1.Edges.Add(this);
    }

    public GraphMeshVertex Vertex0 { get; }
    public GraphMeshVertex Vertex1 { get; }
    public List<GraphMeshTriangle> Triangles { get; } = [];

    public GraphMeshVertex? GetOther(GraphMeshVertex vertex) =>
        vertex.Equals(Vertex0) ? Vertex1 : vertex.Equals(Vertex1) ? Vertex0 : null;

    public bool Equals(GraphMeshEdge? other) => other != null &&
        (Vertex0.Equals(other.Vertex0) && Vertex1.Equals(other.Vertex1) || Vertex0.Equals(other.Vertex1) && Vertex1.Equals(other.Vertex0));
    public override bool Equals(object? obj) => Equals(obj as GraphMeshEdge);
    public override int GetHashCode() => Vertex0.GetHashCode() ^ Vertex1.GetHashCode();
}

/// <summary>A triangle of a mesh; each edge starts at the vertex of its number.</summary>
public sealed record GraphMeshTriangle(GraphMeshVertex Vertex0, GraphMeshVertex Vertex1, GraphMeshVertex Vertex2)
{
    public GraphMeshEdge Edge0 { get; } = Vertex0.GetEdge(Vertex1);
    public GraphMeshEdge Edge1 { get; } = Vertex1.GetEdge(Vertex2);
    public GraphMeshEdge Edge2 { get; } = Vertex2.GetEdge(Vertex0);

    public bool Equals(GraphMeshTriangle? other) =>
        other != null && Vertex0.Equals(other.Vertex0) && Vertex1.Equals(other.Vertex1) && Vertex2.Equals(other.Vertex2);
    public override int GetHashCode() => Vertex0.GetHashCode() ^ Vertex1.GetHashCode() ^ Vertex2.GetHashCode();
}
