namespace Vuro.Engine;

/// <summary>Shapes of a part that lie directly above one another and are drawn as one.</summary>
/// <param name="Name">Tells the layers of a part from one another, such as "paper", "outline" and "ink".</param>
/// <param name="Depth">The place in the picture from back to front, counted over all parts.</param>
public sealed record VectorLayer(string Name, int Depth, IReadOnlyList<VectorShape> Shapes)
{
    private Mesh? mesh;

    /// <summary>The triangles that show the layer, around a point of the picture; made once.</summary>
    internal Mesh MeshAround(Vector2 pivot)
    {
        if (mesh is { IsAlive: true }) return mesh;
        mesh = VectorMesh.Make(Shapes, pivot);
        mesh.Name = Name;
        mesh.MarkAsAsset();
        return mesh;
    }
}
