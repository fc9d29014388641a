using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.Painting;

// The smooth curve through the points.
public sealed partial class PaintingTrajectory
{
    private float polylineStart;

    /// <summary>
    /// Lays the frame's way through the new points. With three points behind each piece it is smooth and ends half a point behind
    /// the pointer, where the next frame goes on.
    /// </summary>
    /// <param name="degree">1 only the point itself, 2 straight lines, 3 smooth, 4 smooth through every point but one behind.</param>
    /// <param name="tension">How far the curve swings out to its points, 0 to 1.</param>
    /// <param name="tolerance">How much longer than a straight line a piece of the curve may be that is drawn as one.</param>
    public void Bake(int degree, float tension, float tolerance)
    {
        (tension, tolerance) = (Numbers.Clamp01(tension), Math.Max(tolerance, 0));
        Polyline.Clear();
        if (isWaiting)
        {
            isWaiting = false;
            Polyline.Add(new Vector3(Spline.Point3, 0));
            Stroke?.OnTrajectoryPolylineUpdate.Raise(this);
            return;
        }
        var newest = Point0;
        foreach (var passed in passedPoints)
        {
            Point0 = passed;
            AddPiece(degree, tension, tolerance);
            (Point3, Point2, Point1) = (Point2, Point1, Point0);
            (Triangle3, Triangle2, Triangle1) = (Triangle2, Triangle1, Triangle0);
        }
        passedPoints.Clear();
        Point0 = newest;
        AddPiece(degree, tension, tolerance);
        Stroke?.OnTrajectoryPolylineUpdate.Raise(this);
    }

    private void AddPiece(int degree, float tension, float tolerance)
    {
        Spline = degree switch
        {
            <= 1 => new Bezier2D(Point0, Point0, Point0, Point0),
            2 => new Bezier2D(Point1, Vector2.Lerp(Point1, Point0, 1 / 3f), Vector2.Lerp(Point1, Point0, 2 / 3f), Point0),
            3 => Through((Point2 + Point1) / 2, (Point1 + Point0) / 2),
            _ => Cardinal(),
        };
        // The last corner of the piece before is the first of this one.
        polylineStart = Polyline.Count > 0 ? Polyline[^1].Z : 0;
        if (Polyline.Count > 0) Polyline.RemoveAt(Polyline.Count - 1);
        Spline.Linearize(addToPolyline, tolerance);

        Bezier2D Through(Vector2 start, Vector2 end) =>
            new(start, start + (Point1 - start) * tension, end + (Point1 - end) * tension, end);

        Bezier2D Cardinal()
        {
            var (before, between, after) = (Vector2.Distance(Point2, Point3), Vector2.Distance(Point1, Point2), Vector2.Distance(Point1, Point0));
            return new Bezier2D(Point2, Point2 + Shorten((Point1 - Point3) * tension / 2, Math.Min(before, between)),
                Point1 + Shorten((Point2 - Point0) * tension / 2, Math.Min(after, between)), Point1);
        }

        static Vector2 Shorten(Vector2 way, float longest) => way.Length() is var length && length > longest ? way * (longest / length) : way;
    }
}
