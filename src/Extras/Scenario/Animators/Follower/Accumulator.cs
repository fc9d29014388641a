namespace Vuro.ToolKit.AnimatorsTools.Follower;

/// <summary>Sums up what the targets add to a follower's rest pose, and puts the follower there.</summary>
public sealed class Accumulator(FollowerConstraint follower)
{
    private Vector3 offsetPosition, offsetScale;
    private Quaternion offsetRotation;
    private float positionWeightMain, rotationWeightMain, scaleWeightMain, positionWeight, rotationWeight, scaleWeight;

    /// <summary>False when nothing that a target adds would count.</summary>
    public bool Begin()
    {
        (offsetPosition, offsetRotation, offsetScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        positionWeightMain = follower.UpdatePosition ? follower.PositionWeight * follower.TotalWeight : 0;
        rotationWeightMain = follower.UpdateRotation ? follower.RotationWeight * follower.TotalWeight : 0;
        scaleWeightMain = follower.UpdateScale ? follower.ScaleWeight * follower.TotalWeight : 0;
        return positionWeightMain != 0 || rotationWeightMain != 0 || scaleWeightMain != 0;
    }

    /// <summary>False when nothing of this target counts.</summary>
    public bool SetWeights(TargetInfo target)
    {
        positionWeight = positionWeightMain * target.PositionWeight * target.TotalWeight;
        rotationWeight = rotationWeightMain * target.RotationWeight * target.TotalWeight;
        scaleWeight = scaleWeightMain * target.ScaleWeight * target.TotalWeight;
        return positionWeight != 0 || rotationWeight != 0 || scaleWeight != 0;
    }

    public void Add(Vector3 position, Quaternion rotation, Vector3 scale) =>
        AddTurned(position, Quaternion.Slerp(Quaternion.Identity, rotation, rotationWeight), scale);

    /// <param name="angle">Degrees, of which the weight takes its share.</param>
    public void Add(Vector3 position, Vector3 axis, float angle, Vector3 scale) =>
        AddTurned(position, axis == Vector3.Zero ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), rotationWeight * angle * MathF.PI / 180), scale);

    /// <summary>A channel that cannot be told stays at rest.</summary>
    public void Apply()
    {
        var place = follower.CachedTransform;
        if (follower.UpdatePosition) place.LocalPosition = follower.InitialPosition + (IsFinite(offsetPosition) ? offsetPosition : Vector3.Zero);
        if (follower.UpdateRotation) place.LocalRotation = follower.InitialRotation * (IsFinite(offsetRotation) ? offsetRotation : Quaternion.Identity);
        if (follower.UpdateScale) place.LocalScale = follower.InitialScale * (IsFinite(offsetScale) ? offsetScale : Vector3.One);
    }

    public static bool IsFinite(Vector3 value) => float.IsFinite(value.X) && float.IsFinite(value.Y) && float.IsFinite(value.Z);

    public static bool IsFinite(Quaternion value) => IsFinite(new Vector3(value.X, value.Y, value.Z)) && float.IsFinite(value.W);

    private void AddTurned(Vector3 position, Quaternion share, Vector3 scale)
    {
        if (positionWeight != 0) offsetPosition += position * positionWeight;
        if (rotationWeight != 0) offsetRotation *= share;
        if (scaleWeight != 0) offsetScale *= Vector3.One + (scale - Vector3.One) * Numbers.Clamp01(scaleWeight);
    }
}
