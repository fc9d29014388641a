namespace Vuro.Engine;

/// <summary>A solid box.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center;
    public Vector3 Size = Vector3.One;

    public override Bounds Bounds => new Bounds(Center, Size).Transformed(Transform.LocalToWorld);

    public override bool Raycast(in Ray ray, float distance, out RaycastHit hit)
    {
        hit = default;
        if (!Matrix4x4.Invert(Transform.LocalToWorld, out var toLocal)) return false;
        // The way along the ray is the same in both spaces as long as the direction keeps its changed length.
        var origin = Vector3.Transform(ray.Origin, toLocal) - Center;
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        float enter = 0, leave = distance;
        for (var axis = 0; axis < 3; axis++)
        {
            var half = MathF.Abs(Size[axis]) / 2;
            if (direction[axis] == 0)
            {
                if (MathF.Abs(origin[axis]) > half) return false;
                continue;
            }
            var near = (-half - origin[axis]) / direction[axis];
            var far = (half - origin[axis]) / direction[axis];
            enter = MathF.Max(enter, MathF.Min(near, far));
            leave = MathF.Min(leave, MathF.Max(near, far));
        }
        if (enter > leave) return false;
        hit = new RaycastHit(this, enter, ray.At(enter));
        return true;
    }
}
