using Vuro.ToolKit.Scenario.Commands;

namespace Vuro.ToolKit.AnimatorsTools.Follower;

/// <summary>The poses that the motion is measured from, for those who build scenes.</summary>
public sealed partial class FollowerConstraint
{
    /// <summary>Makes a new component ready: one target to fill in, and the rest pose as it stands.</summary>
    public void Reset()
    {
        if (TargetInfos.Count == 0) TargetInfos.Add(new TargetInfo());
        SavePose();
    }

    /// <summary>The present pose becomes the rest pose.</summary>
    [ScriptMessage]
    public void SavePose() =>
        (InitialPosition, InitialRotation, InitialScale) = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);

    /// <summary>Goes back to the rest pose and follows nothing.</summary>
    [ScriptMessage]
    public void SnapPose()
    {
        PutToRest();
        if (IsDriven && IsActiveAndEnabled) TotalWeight = 0;
    }

    /// <summary>From now on the motion of a target is measured from where it is.</summary>
    public void SavePose(int index)
    {
        if (index < 0 || index >= TargetInfos.Count) return;
        var info = TargetInfos[index];
        (info.TargetPosition, info.TargetRotation, info.TargetScale, info.FollowerMatrix) = info.Target is { IsAlive: true } target
            ? (target.LocalPosition, target.LocalRotation, target.LocalScale, Transform.LocalToWorld * target.WorldToLocal)
            : (Vector3.Zero, Quaternion.Identity, Vector3.One, Transform.LocalToWorld);
    }

    /// <summary>Puts the follower where this target alone wants it, or an imitated target back to its saved pose.</summary>
    public void SnapPose(int index)
    {
        if (index < 0 || index >= TargetInfos.Count || RelationType == RelationType.None) return;
        var info = TargetInfos[index];
        if (RelationType == RelationType.Child)
            (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = info.GetChildPose(Transform.Parent);
        else
        {
            if (info.Target.IsAlive())
                (info.Target.LocalPosition, info.Target.LocalRotation, info.Target.LocalScale) = (info.TargetPosition, info.TargetRotation, info.TargetScale);
            PutToRest();
        }
        SnapWeight(index);
    }

    /// <summary>Follows this target alone, and wholly.</summary>
    public void SnapWeight(int snapIndex)
    {
        if (!IsDriven || !IsActiveAndEnabled) return;
        TotalWeight = PositionWeight = RotationWeight = ScaleWeight = 1;
        for (var i = 0; i < TargetInfos.Count; i++) TargetInfos[i].TotalWeight = i == snapIndex ? 1 : 0;
        if (snapIndex < 0 || snapIndex >= TargetInfos.Count) return;
        var info = TargetInfos[snapIndex];
        info.PositionWeight = info.RotationWeight = info.ScaleWeight = 1;
    }

    private void PutToRest() =>
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (InitialPosition, InitialRotation, InitialScale);
}
