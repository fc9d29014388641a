using System.Runtime.CompilerServices;

namespace Vuro.Engine;

/// <summary>Draws a mesh that bones bend. The vertices are moved here, not by the shaders, and only when a bone has moved.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    [Stored] private Mesh? mesh;
    [Stored] private Transform?[] bones = [];
    [Stored] private SkinQuality quality;
    private readonly Mesh posed = new();
    private long posedAt = -1, copiedAt = -1;
    private Vector3[] points = [];
    private Matrix4x4[] boneToWorld = [];

    public Mesh? SharedMesh { get => mesh is { IsAlive: true } ? mesh : null; set => Set(ref mesh, value); }

    /// <summary>In the order of the mesh's bind poses.</summary>
    public IReadOnlyList<Transform?> Bones
    {
        get => bones;
        set
        {
            bones = [.. value];
            posedAt = -1;
            MarkChanged();
        }
    }

    public SkinQuality Quality { get => quality; set => Set(ref quality, value); }

    /// <summary>The box of the mesh before any bone moves it.</summary>
    public override Bounds LocalBounds => SharedMesh?.Bounds ?? default;

    /// <summary>The box around the vertices as the bones hold them now.</summary>
    public override Bounds Bounds => DrawnMesh?.Bounds ?? default;

    public override Matrix4x4 MeshToWorld => Matrix4x4.Identity;

    public override Mesh? DrawnMesh
    {
        get
        {
            if (SharedMesh is not { } source) return null;
            var latest = LatestMove();
            if (posedAt == latest) return posed;
            if (copiedAt != source.Version) CopyShape(source);
            Pose(source);
            posedAt = latest;
            return posed;
        }
    }

    internal override long LatestChange() => Math.Max(base.LatestChange(), LatestMove());

    private long LatestMove()
    {
        var latest = Math.Max(Transform.Version, SharedMesh?.Version ?? 0);
        foreach (var bone in bones)
            if (bone != null && bone.Version > latest)
                latest = bone.Version;
        return latest;
    }

    private void Set<T>(ref T field, T value)
    {
        posedAt = -1;
        Change(ref field, value);
    }

    private void CopyShape(Mesh source)
    {
        posed.Clear();
        posed.Vertices = source.Vertices;
        posed.Colors = source.Colors;
        for (var set = 0; set < Mesh.UvSetCount; set++)
            if (source.GetUvWithDepth(set) is { Length: > 0 } deep) posed.SetUv(set, deep);
            else posed.SetUv(set, source.GetUv(set));
        for (var part = 0; part < source.SubMeshCount; part++) posed.SetTriangles(part, source.GetTriangles(part));
        copiedAt = source.Version;
    }

    private void Pose(Mesh source)
    {
        if (points.Length != source.Vertices.Length) points = new Vector3[source.Vertices.Length];
        GetPose(points);
        posed.Vertices = points;
        posed.RecalculateBounds();
    }

    /// <summary>Where the bones hold the vertices now, in the world. A vertex without bones moves with the object.</summary>
    /// <param name="maxBones">How many bones may move a vertex; negative leaves it to <see cref="Quality"/>.</param>
    /// <param name="objectIsBone">The object takes the place of a bone that is gone; else that one's vertices lie as in the mesh.</param>
    public void GetPose(Span<Vector3> places, int maxBones = -1, bool objectIsBone = false)
    {
        if (SharedMesh is not { } source) return;
        var vertices = source.Vertices;
        var weights = source.BoneWeights;
        var bindPoses = source.BindPoses;
        var own = Transform.LocalToWorld;
        var boneCount = Math.Min(bones.Length, bindPoses.Length);
        if (boneToWorld.Length != boneCount) boneToWorld = new Matrix4x4[boneCount];
        for (var i = 0; i < boneCount; i++)
            boneToWorld[i] = bones[i] is { IsAlive: true } bone ? bindPoses[i] * bone.LocalToWorld : objectIsBone ? bindPoses[i] * own : own;

        var most = maxBones < 0 ? Skinning.MostBones(quality) : maxBones;
        for (var i = 0; i < vertices.Length; i++)
        {
            var (sum, total) = (Vector3.Zero, 0f);
            if (i < weights.Length)
            {
                ref readonly var w = ref weights[i];
                if (most > 0) Add(vertices[i], w.Bone0, w.Weight0, ref sum, ref total);
                if (most > 1) Add(vertices[i], w.Bone1, w.Weight1, ref sum, ref total);
                if (most > 2) Add(vertices[i], w.Bone2, w.Weight2, ref sum, ref total);
                if (most > 3) Add(vertices[i], w.Bone3, w.Weight3, ref sum, ref total);
            }
            places[i] = total > 0 ? sum / total : Vector3.Transform(vertices[i], own);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Add(Vector3 vertex, int bone, float weight, ref Vector3 sum, ref float total)
    {
        if (weight <= 0 || (uint)bone >= (uint)boneToWorld.Length) return;
        sum += Vector3.Transform(vertex, boneToWorld[bone]) * weight;
        total += weight;
    }
}
