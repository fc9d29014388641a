using Vuro.ToolKit.Painting.Topology;

namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// The mesh of a template: a flat shape whose texture coordinates cover the template's rectangle. Its bind poses come
/// first, then vertices, bone weights where there is more than one bone, and triangles.
/// </summary>
public static class MeshPacker
{
    private static readonly BoneWeight SingleWeight = new() { Weight0 = 1 };

    public static void Pack(BinaryWriter writer, Mesh mesh, VertexPackFormat vertexFormat, BoneWeightPackFormat weightFormat, TrianglePackFormat triangleFormat)
    {
        var islands = TopologyIsland.Extract(mesh, separateSubmeshes: false);
        using var triangles = new MemoryStream();
        using var triangleWriter = new BinaryWriter(triangles);
        var order = TrianglePacker.Pack(triangleWriter, islands, mesh.Uv0.Length, triangleFormat);

        BindposePacker.Pack(writer, mesh.BindPoses);
        VertexPacker.Pack(writer, RemapVertexData(mesh.Uv0, order), vertexFormat);
        if (mesh.BindPoses.Length > 1) BoneWeightPacker.Pack(writer, RemapVertexData(mesh.BoneWeights, order), weightFormat);
        writer.Write(triangles.ToArray());
    }

    /// <param name="mesh">Is filled again while it lives; else there is a new one.</param>
    /// <param name="rect">The template's rectangle.</param>
    public static Mesh Unpack(byte[] data, ref int offset, Mesh? mesh, Rect rect)
    {
        var bindposes = BindposePacker.Unpack(data, ref offset);
        var (vertices, uvs) = VertexPacker.Unpack(data, ref offset, rect);
        BoneWeight[]? weights = null;
        if (bindposes?.Length == 1) weights = [.. Enumerable.Repeat(SingleWeight, vertices.Length)];
        else if (bindposes != null) weights = BoneWeightPacker.Unpack(data, ref offset, vertices.Length, bindposes.Length);
        var triangles = TrianglePacker.Unpack(data, ref offset, vertices.Length);
        return MakeMesh(mesh, rect, vertices, uvs, triangles, weights, bindposes);
    }

    /// <summary>Two triangles that cover the rectangle; with bind poses they hang on the first bone.</summary>
    public static Mesh MakeQuad(Mesh? mesh, Rect rect, ReadOnlySpan<Matrix4x4> bindposes = default)
    {
        Vector2[] uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        var vertices = Array.ConvertAll(uvs, uv => new Vector3(uv * rect.Size + rect.Min, 0));
        BoneWeight[] weights = bindposes.IsEmpty ? [] : [SingleWeight, SingleWeight, SingleWeight, SingleWeight];
        return MakeMesh(mesh, rect, vertices, uvs, [0, 1, 2, 0, 2, 3], weights, bindposes);
    }

    /// <summary>Puts what belongs to each vertex in a new order, given by the old numbers; without one it stays.</summary>
    public static ReadOnlySpan<T> RemapVertexData<T>(ReadOnlySpan<T> values, int[]? order)
    {
        if (order == null) return values;
        var remapped = new T[order.Length];
        for (var i = 0; i < order.Length; i++) remapped[i] = values[order[i]];
        return remapped;
    }

    /// <param name="mesh">Is filled again while it lives; else there is a new one.</param>
    /// <param name="rect">What the mesh covers, whatever its vertices do.</param>
    public static Mesh MakeMesh(Mesh? mesh, Rect rect, ReadOnlySpan<Vector3> vertices, ReadOnlySpan<Vector2> uvs,
        ReadOnlySpan<int> triangles, ReadOnlySpan<BoneWeight> weights, ReadOnlySpan<Matrix4x4> bindposes)
    {
        if (mesh.IsAlive()) mesh.Clear();
        else mesh = new Mesh();
        mesh.Vertices = vertices;
        mesh.Uv0 = uvs;
        mesh.BoneWeights = weights;
        mesh.BindPoses = bindposes;
        mesh.Triangles = triangles;
        mesh.Bounds = new Bounds(new Vector3(rect.Center, 0), new Vector3(rect.Size, 0));
        return mesh;
    }
}
