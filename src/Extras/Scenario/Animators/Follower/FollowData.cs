namespace Vuro.ToolKit.AnimatorsTools.Editor;

/// <summary>A lead, with where it and its follower were when that was saved.</summary>
public sealed class FollowData
{
    public Transform? leadTransform;
    public Matrix4x4 leadMatrixDefault, myMatrixDefault, leadLocalMatrixDefault, myLocalMatrixDefault;
}
