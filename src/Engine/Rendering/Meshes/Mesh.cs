namespace Vuro.Engine;

/// <summary>
/// Triangles with what their corners carry. Setting an array copies it; reading shows the mesh's own data, which stays
/// readable for its whole life. Corners run clockwise seen from the viewer, though both sides are drawn.
/// </summary>
public sealed class Mesh : EngineObject
{
    public const int UvSetCount = 4;

    private readonly List<Vector3> vertices = [], normals = [];
    private readonly List<Color32> colors = [];
    private readonly List<Vector3>[] uvs = [[], [], [], []];
    private readonly List<Vector2>[] flatUvs = [[], [], [], []];
    private readonly List<List<int>> subMeshes = [[]];
    private readonly List<BoneWeight> boneWeights = [];
    private readonly List<Matrix4x4> bindPoses = [];
    private Bounds bounds;

    public ReadOnlySpan<Vector3> Vertices { get => Span(vertices); set => Set(vertices, value); }
    public ReadOnlySpan<Vector3> Normals { get => Span(normals); set => Set(normals, value); }

    /// <summary>Straight alpha; white where there are none.</summary>
    public ReadOnlySpan<Color32> Colors { get => Span(colors); set => Set(colors, value); }

    public ReadOnlySpan<Vector2> Uv0 { get => GetUv(0); set => SetUv(0, value); }
    public ReadOnlySpan<Vector2> Uv1 { get => GetUv(1); set => SetUv(1, value); }

    /// <summary>Four bones for each vertex; none for a stiff mesh.</summary>
    public ReadOnlySpan<BoneWeight> BoneWeights { get => Span(boneWeights); set => Set(boneWeights, value); }

    /// <summary>For each bone the matrix from the mesh's space into the bone's, as it was when the mesh was tied to it.</summary>
    public ReadOnlySpan<Matrix4x4> BindPoses { get => Span(bindPoses); set => Set(bindPoses, value); }

    /// <summary>The triangles of the first sub-mesh, three vertex numbers each.</summary>
    public ReadOnlySpan<int> Triangles { get => GetTriangles(0); set => SetTriangles(0, value); }

    public int SubMeshCount
    {
        get => subMeshes.Count;
        set
        {
            if (value < 1) throw new ArgumentException("A mesh has at least one sub-mesh.");
            while (subMeshes.Count < value) subMeshes.Add([]);
            subMeshes.RemoveRange(value, subMeshes.Count - value);
            Changed();
        }
    }

    /// <summary>The box that decides whether the mesh is in sight; follows the vertices whenever triangles are set.</summary>
    public Bounds Bounds
    {
        get => bounds;
        set
        {
            if (bounds == value) return;
            bounds = value;
            Changed();
        }
    }

    /// <summary>Grows with every change.</summary>
    public long Version { get; private set; } = Changes.Next();

    /// <summary>The graphics side's own part; none until the mesh is first drawn.</summary>
    internal GlMesh? Native;

    /// <summary>How the first set of texture coordinates lies on the mesh; none where it is bent.</summary>
    internal TexturePlane? TexturePlane
    {
        get
        {
            if (planeVersion == Version) return plane;
            planeVersion = Version;
            return plane = Engine.TexturePlane.Of(this);
        }
    }
    private TexturePlane? plane;
    private long planeVersion;

    /// <summary>A set of texture coordinates, 0 to 3; empty when the mesh has none there.</summary>
    public ReadOnlySpan<Vector2> GetUv(int set)
    {
        // Few ever ask for the flat form of those that have a third number.
        if (flatUvs[set].Count == 0)
            foreach (var value in uvs[set]) flatUvs[set].Add(new Vector2(value.X, value.Y));
        return Span(flatUvs[set]);
    }

    /// <summary>The set with its third number; empty when it has only two.</summary>
    public ReadOnlySpan<Vector3> GetUvWithDepth(int set) => Span(uvs[set]);

    public void SetUv(int set, ReadOnlySpan<Vector2> values)
    {
        uvs[set].Clear();
        Set(flatUvs[set], values);
    }

    /// <summary>Coordinates with a third number, for shaders that read one.</summary>
    public void SetUv(int set, ReadOnlySpan<Vector3> values)
    {
        Set(uvs[set], values);
        flatUvs[set].Clear();
    }

    public ReadOnlySpan<int> GetTriangles(int subMesh) => Span(subMeshes[subMesh]);

    public void SetTriangles(int subMesh, ReadOnlySpan<int> indices)
    {
        if (indices.Length % 3 != 0) throw new ArgumentException($"{this}: {indices.Length} numbers are no whole triangles.");
        foreach (var index in indices)
            if ((uint)index >= (uint)vertices.Count)
                throw new ArgumentException($"{this}: a triangle names vertex {index}, but there are {vertices.Count}.");
        if (subMesh >= subMeshes.Count) SubMeshCount = subMesh + 1;
        Set(subMeshes[subMesh], indices);
        RecalculateBounds();
    }

    /// <summary>The box around all vertices; a point at the origin when there are none.</summary>
    public void RecalculateBounds()
    {
        if (vertices.Count == 0)
        {
            Bounds = default;
            return;
        }
        Vector3 min = vertices[0], max = min;
        foreach (var vertex in Span(vertices)) (min, max) = (Vector3.Min(min, vertex), Vector3.Max(max, vertex));
        Bounds = Bounds.FromMinMax(min, max);
    }

    /// <summary>Empties everything, to be filled again.</summary>
    public void Clear()
    {
        vertices.Clear();
        normals.Clear();
        colors.Clear();
        foreach (var set in uvs) set.Clear();
        foreach (var set in flatUvs) set.Clear();
        SubMeshCount = 1;
        subMeshes[0].Clear();
        boneWeights.Clear();
        bindPoses.Clear();
        bounds = default;
        Changed();
    }

    private protected override void MarkDestroyed()
    {
        base.MarkDestroyed();
        Changed();
    }

    protected internal override void Release()
    {
        Native?.Free();
        Native = null;
    }

    private static ReadOnlySpan<T> Span<T>(List<T> list) => CollectionsMarshal.AsSpan(list);

    private void Set<T>(List<T> list, ReadOnlySpan<T> values)
    {
        CollectionsMarshal.SetCount(list, values.Length);
        values.CopyTo(CollectionsMarshal.AsSpan(list));
        Changed();
    }

    private void Changed() => Version = Changes.Next();
}
