using Vuro.ToolKit.Scenario.Commands;

namespace Vuro.ToolKit.AnimatorsTools.Editor;

/// <summary>Follows one lead.</summary>
public sealed class Follower : LeadFollower
{
    [Stored] private readonly FollowData data = new();

    public Transform? leadTransform { get => data.leadTransform; set => data.leadTransform = value; }
    public Matrix4x4 leadMatrixDefault => data.leadMatrixDefault;
    public Matrix4x4 myMatrixDefault => data.myMatrixDefault;
    public Matrix4x4 leadLocalMatrixDefault => data.leadLocalMatrixDefault;
    public Matrix4x4 myLocalMatrixDefault => data.myLocalMatrixDefault;

    private protected override FollowData Current => data;

    /// <summary>From now on the lead's motion is measured from where it is.</summary>
    [ScriptMessage]
    public void SavePositions() => Save(data);
}
