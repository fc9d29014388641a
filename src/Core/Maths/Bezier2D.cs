namespace Vuro.ToolKit.Core.Engine.Utilities.Spline;

/// <summary>A cubic Bezier curve in the plane: start, two control points, end.</summary>
public struct Bezier2D(Vector2 point0, Vector2 point1, Vector2 point2, Vector2 point3)
{
    /// <summary>Below this share of its coordinates a piece is too short for floats to divide it.</summary>
    private const float ShortestShare = 4e-6f;

    public Vector2 Point0 = point0, Point1 = point1, Point2 = point2, Point3 = point3;

    /// <summary>From the start to its control point.</summary>
    public readonly Vector2 Tangent1 => Point1 - Point0;

    /// <summary>From the end back to its control point.</summary>
    public readonly Vector2 Tangent2 => Point2 - Point3;

    private readonly float Chord => Vector2.Distance(Point0, Point3);

    private readonly float ControlPolygon =>
        Vector2.Distance(Point0, Point1) + Vector2.Distance(Point1, Point2) + Vector2.Distance(Point2, Point3);

    /// <summary>The point at t, which may lie outside 0..1.</summary>
    public readonly Vector2 Evaluate(float t)
    {
        var s = 1 - t;
        return Point0 * (s * s * s) + Point1 * (3 * t * s * s) + Point2 * (3 * t * t * s) + Point3 * (t * t * t);
    }

    /// <summary>The halves before and after t; outside 0..1 one of them is a single point.</summary>
    public readonly void Split(float t, out Bezier2D a, out Bezier2D b)
    {
        var whole = this;
        if (t <= 0)
        {
            a = new Bezier2D(whole.Point0, whole.Point0, whole.Point0, whole.Point0);
            b = whole;
            return;
        }
        if (t >= 1)
        {
            a = whole;
            b = new Bezier2D(whole.Point3, whole.Point3, whole.Point3, whole.Point3);
            return;
        }
        var start = Between(whole.Point0, whole.Point1, t);
        var middle = Between(whole.Point1, whole.Point2, t);
        var end = Between(whole.Point2, whole.Point3, t);
        var before = Between(start, middle, t);
        var after = Between(middle, end, t);
        var cut = Between(before, after, t);
        a = new Bezier2D(whole.Point0, start, before, cut);
        b = new Bezier2D(cut, after, end, whole.Point3);

        static Vector2 Between(Vector2 u, Vector2 v, float t) => u * (1 - t) + v * t;
    }

    /// <summary>An estimate of the length, the better the more pieces it is taken from.</summary>
    public readonly float ArcLength(int resolution = 0)
    {
        var rest = this;
        var sum = 0f;
        for (var r = resolution; r > 1; r--)
        {
            rest.Split(1 - 1f / r, out rest, out var last);
            sum += (last.Chord + last.ControlPolygon) / 2;
        }
        return sum + (rest.Chord + rest.ControlPolygon) / 2;
    }

    /// <summary>
    /// Hands the corners of a polyline along the curve to the callback, in order: the point, its t and the length so far.
    /// </summary>
    /// <param name="tolerance">How much longer than its chord a piece may be; 0 suits the curve's own length.</param>
    /// <param name="subdivide">Straight stretches too get a corner at least every tolerance.</param>
    public readonly void Linearize(Action<Vector2, float, float> callback, float tolerance = 0, bool subdivide = false)
    {
        if (tolerance <= 0) tolerance = 0.0025f * ArcLength(3);
        callback(Point0, 0, 0);
        var length = Subdivide(this, 0, 1, 0, callback, tolerance, subdivide);
        callback(Point3, 1, length);
    }

    private static float Subdivide(in Bezier2D piece, float factor0, float factor1, float length0,
        Action<Vector2, float, float> callback, float tolerance, bool subdivide)
    {
        var (chord, polygon) = (piece.Chord, piece.ControlPolygon);
        var isFlat = !(polygon - chord > tolerance) && !(subdivide && chord > tolerance);
        if (isFlat || piece.IsIndivisible(polygon)) return length0 + chord;
        piece.Split(0.5f, out var a, out var b);
        var middle = (factor0 + factor1) / 2;
        var length = Subdivide(a, factor0, middle, length0, callback, tolerance, subdivide);
        callback(b.Point0, middle, length);
        return Subdivide(b, middle, factor1, length, callback, tolerance, subdivide);
    }

    private readonly bool IsIndivisible(float polygon)
    {
        var reach = Vector2.Max(Vector2.Abs(Point0), Vector2.Abs(Point3));
        return polygon <= ShortestShare * Math.Max(reach.X, reach.Y);
    }

    public void Scale(float x, float y) => this *= new Vector2(x, y);

    /// <summary>Maps the points as points of the plane z = 0 and keeps x and y.</summary>
    public void Transform(Matrix4x4 matrix) => this = new Bezier2D(Vector2.Transform(Point0, matrix),
        Vector2.Transform(Point1, matrix), Vector2.Transform(Point2, matrix), Vector2.Transform(Point3, matrix));

    public static Bezier2D operator *(Bezier2D curve, Vector2 scale) =>
        new(curve.Point0 * scale, curve.Point1 * scale, curve.Point2 * scale, curve.Point3 * scale);

    public override readonly string ToString() => FormattableString.Invariant($"Bezier2D({Point0}, {Point1}, {Point2}, {Point3})");
}
