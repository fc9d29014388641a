namespace Vuro.Engine;

/// <summary>
/// How an object was before clips moved it. Everything that animates the object shares it, and a copy of the object takes
/// it along, so that no clip can mistake a bent pose for the way the object rests.
/// </summary>
internal sealed class RestPose
{
    public Vector3 Position, Scale;
    public Quaternion Rotation;
    public bool IsActive;

    /// <summary>What clips last made of the object.</summary>
    public Vector3 WrittenPosition, WrittenScale;
    public Quaternion WrittenRotation;
    public bool WrittenActive;

    private Dictionary<string, (float AtRest, float Written)>? fields;

    private RestPose() { }

    public static RestPose Of(SceneObject target)
    {
        if (target.Rest is { } known) return known;
        var t = target.Transform;
        return target.Rest = new RestPose
        {
            Position = t.LocalPosition, WrittenPosition = t.LocalPosition,
            Rotation = t.LocalRotation, WrittenRotation = t.LocalRotation,
            Scale = t.LocalScale, WrittenScale = t.LocalScale,
            IsActive = target.IsActive, WrittenActive = target.IsActive,
        };
    }

    public RestPose Copy()
    {
        var copy = (RestPose)MemberwiseClone();
        if (fields != null) copy.fields = new(fields);
        return copy;
    }

    /// <summary>What others than clips have changed since the last clip wrote is the new way to rest.</summary>
    public void TakeOver(SceneObject target)
    {
        var t = target.Transform;
        TakeOver(ref Position, ref WrittenPosition, t.LocalPosition);
        TakeOver(ref Scale, ref WrittenScale, t.LocalScale);
        if (t.LocalRotation != WrittenRotation) Rotation = WrittenRotation = t.LocalRotation;
        if (target.IsActive != WrittenActive) IsActive = WrittenActive = target.IsActive;
    }

    /// <summary>The place where the object rests has moved, and the object with it.</summary>
    public void Follow(Vector3 before, Vector3 now)
    {
        Position += now - before;
        if (WrittenPosition.X == before.X) WrittenPosition.X = now.X;
        if (WrittenPosition.Y == before.Y) WrittenPosition.Y = now.Y;
    }

    private static void TakeOver(ref Vector3 rest, ref Vector3 written, Vector3 now)
    {
        if (now.X != written.X) rest.X = written.X = now.X;
        if (now.Y != written.Y) rest.Y = written.Y = now.Y;
        if (now.Z != written.Z) rest.Z = written.Z = now.Z;
    }

    /// <summary>A field's value at rest, by the same rule.</summary>
    public float RestOf(string field, float now)
    {
        fields ??= [];
        if (fields.TryGetValue(field, out var known) && known.Written == now) return known.AtRest;
        fields[field] = (now, now);
        return now;
    }

    public void Remember(string field, float rest, float written) => fields![field] = (rest, written);
}
