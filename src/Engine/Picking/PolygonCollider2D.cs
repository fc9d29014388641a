namespace Vuro.Engine;

/// <summary>A closed line of points; where it crosses itself, what lies inside twice is outside.</summary>
public sealed class PolygonCollider2D : Collider2D
{
    public Vector2[] Points = [];

    public override Bounds Bounds => BoundsOf(Points);

    public override bool Contains(Vector2 point)
    {
        if (!ToShape(point, out var p)) return false;
        var isInside = false;
        for (int i = 0, j = Points.Length - 1; i < Points.Length; j = i++)
        {
            var (a, b) = (Points[i], Points[j]);
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) isInside = !isInside;
        }
        return isInside;
    }
}
