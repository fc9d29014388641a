namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>The weights of the bones that move one vertex.</summary>
public static class BoneWeightExtensions
{
    public static float SumWeight(this BoneWeight boneWeight) =>
        boneWeight.Weight0 + boneWeight.Weight1 + boneWeight.Weight2 + boneWeight.Weight3;

    /// <summary>A copy whose weights add up to 1; unchanged when they are all 0.</summary>
    public static BoneWeight Normalized(this BoneWeight boneWeight)
    {
        var sum = boneWeight.SumWeight();
        if (sum == 0) return boneWeight;
        boneWeight.Weight0 /= sum;
        boneWeight.Weight1 /= sum;
        boneWeight.Weight2 /= sum;
        boneWeight.Weight3 /= sum;
        return boneWeight;
    }
}
