namespace Vuro.Engine;

/// <summary>A rectangle, if wished with rounded corners that reach beyond it.</summary>
public sealed class BoxCollider2D : Collider2D
{
    public Vector2 Size = Vector2.One;

    /// <summary>How far the shape reaches beyond the rectangle, in units of the world whatever the object's scale.</summary>
    public float EdgeRadius;

    public override Bounds Bounds
    {
        get
        {
            Span<Vector2> corners = stackalloc Vector2[4];
            FindCorners(corners);
            return BoundsOf(corners, EdgeRadius);
        }
    }

    public override bool Contains(Vector2 point)
    {
        if (ToShape(point, out var inside) && MathF.Abs(inside.X) * 2 <= Size.X && MathF.Abs(inside.Y) * 2 <= Size.Y) return true;
        if (EdgeRadius <= 0) return false;
        Span<Vector2> corners = stackalloc Vector2[4];
        FindCorners(corners);
        var toWorld = ShapeToWorld;
        foreach (ref var corner in corners) corner = Vector2.Transform(corner, toWorld);
        return PolygonCollider2D.Distance(corners, point) <= EdgeRadius;
    }

    private void FindCorners(Span<Vector2> corners)
    {
        var half = Size / 2;
        (corners[0], corners[1], corners[2], corners[3]) = (-half, new Vector2(-half.X, half.Y), half, new Vector2(half.X, -half.Y));
    }
}
