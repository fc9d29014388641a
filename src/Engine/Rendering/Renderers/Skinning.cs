namespace Vuro.Engine;

/// <summary>How many bones may move a vertex of one renderer.</summary>
public enum SkinQuality { Auto, Bone1, Bone2, Bone4 }

/// <summary>How many bones may move a vertex where the renderer leaves it open.</summary>
public enum SkinWeights { OneBone, TwoBones, FourBones, Unlimited }

/// <summary>What holds for all skinned meshes of the program.</summary>
public static class Skinning
{
    public static SkinWeights Weights { get; set; } = SkinWeights.FourBones;

    internal static int MostBones(SkinQuality quality) => quality switch
    {
        SkinQuality.Bone1 => 1,
        SkinQuality.Bone2 => 2,
        SkinQuality.Bone4 => 4,
        _ => Weights switch { SkinWeights.OneBone => 1, SkinWeights.TwoBones => 2, _ => 4 },
    };
}
