namespace Vuro.ToolKit.AnimatorsTools.Editor;

/// <summary>Follows one of several leads, chosen by number.</summary>
public sealed class MultipleFollower : LeadFollower
{
    public int followIndex;
    public FollowData[] followData = [];

    public FollowData data => followData[followIndex];
    public Transform? leadTransform => data.leadTransform;
    public Matrix4x4 leadMatrixDefault => data.leadMatrixDefault;
    public Matrix4x4 myMatrixDefault => data.myMatrixDefault;
    public Matrix4x4 leadLocalMatrixDefault => data.leadLocalMatrixDefault;
    public Matrix4x4 myLocalMatrixDefault => data.myLocalMatrixDefault;

    private protected override FollowData? Current => followIndex >= 0 && followIndex < followData.Length ? data : null;

    /// <summary>From now on the motion of that lead is measured from where it is.</summary>
    public void SavePositions(int index) => Save(followData[index]);
}
