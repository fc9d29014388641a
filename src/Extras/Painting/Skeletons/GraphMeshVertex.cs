namespace Vuro.ToolKit.Painting.Utilities;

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
