namespace Vuro.Engine;

/// <summary>A circle; uneven scales make it an ellipse.</summary>
public sealed class CircleCollider2D : Collider2D
{
    public float Radius = 0.5f;

    public override Bounds Bounds
    {
        get
        {
            var m = ShapeToWorld;
            // The farthest points of a turned and stretched circle along each axis.
            var reach = new Vector3(MathF.Sqrt(m.M11 * m.M11 + m.M21 * m.M21), MathF.Sqrt(m.M12 * m.M12 + m.M22 * m.M22), 0) * Radius;
            return new Bounds(new Vector3(m.Translation, Transform.Position.Z), reach * 2);
        }
    }

    public override bool Contains(Vector2 point) => ToShape(point, out var inside) && inside.LengthSquared() <= Radius * Radius;
}
