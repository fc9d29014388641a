namespace Vuro.Engine;

/// <summary>A flat shape in the x, y plane of the world, as deep as its object.</summary>
public abstract class Collider2D : Collider
{
    /// <summary>Moves the shape within its object.</summary>
    public Vector2 Offset;

    /// <summary>Whether the shape covers a point of the world.</summary>
    public abstract bool Contains(Vector2 point);

    public override bool Raycast(in Ray ray, float distance, out RaycastHit hit)
    {
        hit = default;
        if (!ray.HitsPlane(Transform.Position, Vector3.UnitZ, out var reach) || reach > distance) return false;
        var point = ray.At(reach);
        if (!Contains(new Vector2(point.X, point.Y))) return false;
        hit = new RaycastHit(this, reach, point);
        return true;
    }

    /// <summary>From the object's x and y to the world's.</summary>
    private protected Matrix3x2 ShapeToWorld
    {
        get
        {
            var m = Transform.LocalToWorld;
            return Matrix3x2.CreateTranslation(Offset) * new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
        }
    }

    private protected bool ToShape(Vector2 world, out Vector2 point)
    {
        var isSolid = Matrix3x2.Invert(ShapeToWorld, out var back);
        point = Vector2.Transform(world, back);
        return isSolid;
    }

    /// <summary>The box around points of the shape.</summary>
    private protected Bounds BoundsOf(ReadOnlySpan<Vector2> points, float margin = 0)
    {
        var toWorld = ShapeToWorld;
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (var point in points)
        {
            var place = Vector2.Transform(point, toWorld);
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }
        var z = Transform.Position.Z;
        return points.IsEmpty
            ? new Bounds(Transform.Position, default)
            : Bounds.FromMinMax(new Vector3(min - new Vector2(margin), z), new Vector3(max + new Vector2(margin), z));
    }
}
