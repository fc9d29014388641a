namespace Vuro.ToolKit.Painting.Utilities;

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
