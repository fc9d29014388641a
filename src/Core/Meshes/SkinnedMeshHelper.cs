namespace Vuro.ToolKit.Core.Engine.Utilities.Meshes;

/// <summary>Where bones hold the vertices of a mesh.</summary>
public static class SkinnedMeshHelper
{
    /// <summary>How many bones may move a vertex of the renderer, or of any that leaves it open. 0 where there is no limit.</summary>
    public static int GetMaxBoneCount(SkinnedMeshRenderer? skin = null) =>
        skin is { IsAlive: true } ? GetMaxBoneCount(skin.Quality) : GetMaxBoneCount(Skinning.Weights);

    public static int GetMaxBoneCount(SkinQuality skinQuality) => skinQuality switch
    {
        SkinQuality.Bone1 => 1,
        SkinQuality.Bone2 => 2,
        SkinQuality.Bone4 => 4,
        _ => GetMaxBoneCount(Skinning.Weights),
    };

    public static int GetMaxBoneCount(SkinWeights skinWeights) => skinWeights switch
    {
        SkinWeights.OneBone => 1,
        SkinWeights.TwoBones => 2,
        SkinWeights.FourBones => 4,
        _ => 0,
    };

    /// <summary>The vertices as the bones hold them when the walk begins.</summary>
    /// <param name="matrix">From the world to the wanted space.</param>
    /// <param name="maxBones">How many bones may move a vertex; negative leaves it to the renderer.</param>
    public static IEnumerable<Vector3> IterateSkinnedVertices(SkinnedMeshRenderer skin, Matrix4x4 matrix, int maxBones = -1)
    {
        if (skin.SharedMesh is not { BoneWeights.IsEmpty: false, BindPoses.IsEmpty: false } mesh || skin.Bones.Count == 0) yield break;
        var points = new Vector3[mesh.Vertices.Length];
        skin.GetPose(points, maxBones, objectIsBone: true);
        foreach (var point in points) yield return Vector3.Transform(point, matrix);
    }
}
