namespace Vuro.ToolKit.Painting.Topology;

/// <summary>A mesh vertex that valid triangles use, with all of them.</summary>
public sealed class TopologyVertex(int vertex, int submesh)
{
    public int Vertex { get; } = vertex;

    /// <summary>The submesh of its triangles, -1 when they belong to several.</summary>
    public int Submesh { get; private set; } = submesh;

    public TopologyIsland? Island { get; internal set; }

    /// <summary>Every triangle corner that lies here: the submesh and the corner's place in its index array.</summary>
    public List<(int Submesh, int Corner)> Triangles { get; } = [];

    /// <summary>Copies of a mesh's index arrays: one for each submesh, or one for all.</summary>
    public static int[][] GetSubmeshes(Mesh mesh, bool separateSubmeshes)
    {
        int[][] submeshes = [.. Enumerable.Range(0, mesh.SubMeshCount).Select(i => mesh.GetTriangles(i).ToArray())];
        return separateSubmeshes ? submeshes : [submeshes.SelectMany(static s => s).ToArray()];
    }

    /// <summary>As the next one, for copies of a mesh's own index arrays, which come with it.</summary>
    public static (Dictionary<int, TopologyVertex> Map, int[][] Submeshes) MapSubmeshes(Mesh mesh, bool separateSubmeshes)
    {
        var submeshes = GetSubmeshes(mesh, separateSubmeshes);
        return (MapSubmeshes(submeshes, mesh.Vertices.Length), submeshes);
    }

    /// <summary>
    /// Records all vertices in the order in which valid triangles name them. Triangles are rotated in place so that the
    /// smallest index comes first; invalid ones stay but belong to nobody.
    /// </summary>
    public static Dictionary<int, TopologyVertex> MapSubmeshes(IReadOnlyList<int[]> submeshes, int vertexCount)
    {
        var map = new Dictionary<int, TopologyVertex>();
        for (var submesh = 0; submesh < submeshes.Count; submesh++)
        {
            var triangles = submeshes[submesh];
            for (var i = 0; i < triangles.Length; i += 3)
            {
                if (!ValidateTriangle(triangles.AsSpan(i, 3), vertexCount)) continue;
                for (var corner = i; corner < i + 3; corner++) Add(map, triangles[corner], submesh, corner);
            }
        }
        return map;
    }

    private static bool ValidateTriangle(Span<int> triangle, int vertexCount)
    {
        var (a, b, c) = (triangle[0], triangle[1], triangle[2]);
        if (a == b || b == c || c == a) return false;
        foreach (var index in triangle)
            if ((uint)index >= (uint)vertexCount) return false;
        if (b < a && b < c) (triangle[0], triangle[1], triangle[2]) = (b, c, a);
        else if (c < a && c < b) (triangle[0], triangle[1], triangle[2]) = (c, a, b);
        return true;
    }

    private static void Add(Dictionary<int, TopologyVertex> map, int vertex, int submesh, int corner)
    {
        if (!map.TryGetValue(vertex, out var record)) map.Add(vertex, record = new TopologyVertex(vertex, submesh));
        if (record.Submesh != submesh) record.Submesh = -1;
        record.Triangles.Add((submesh, corner));
    }
}
