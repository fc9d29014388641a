namespace Vuro.Engine;

/// <summary>The up to four bones that move a vertex, and how much each does.</summary>
public struct BoneWeight
{
    public int Bone0, Bone1, Bone2, Bone3;
    public float Weight0, Weight1, Weight2, Weight3;
}
