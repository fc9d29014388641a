namespace Vuro.ToolKit.Painting.Utilities;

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
