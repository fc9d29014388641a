/*
 * Turns a template's keyframes into contour points in map pixels. Calculate feeds them in order to
 * one instance: a lone point becomes a range of its own, while a segment is halved by Subdivide
 * until its samples lie in neighbouring pixels. The lists points and infos grow together and share
 * their indices, and ranges marks which stretch belongs to which path. A segment that starts where
 * the last one ended continues its range and its length, which lastBezierPoint and restartCurve
 * keep track of between calls.
 */
using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// Walks the lines of a template and leaves one point in every map pixel on the way, with the thickness there and the
/// length walked so far.
/// </summary>
internal sealed class ContourPoints
{
    /// <summary>
    /// Compared with a squared distance, so ends up to 0.00001 pixels apart count as joined.
    /// </summary>
    private const float SamePlace = 1e-10f;

    /// <summary>As many as the maps can number.</summary>
    private const int MostPoints = ushort.MaxValue;

    /// <summary>A curve that leads farther away than any map is wide is no part of the drawing.</summary>
    private const float FarthestPixel = 30000;

    private readonly float radius;
    private readonly Matrix4x4 matrix;
    private readonly List<CanvasRefPoint> points = [];
    private readonly List<IndexRange> ranges = [];
    private readonly List<CanvasContourPointInfo> infos = [];
    /// <summary>
    /// NaN makes the comparison with SamePlace false, so the next segment opens a new range.
    /// </summary>
    private Vector2 lastBezierPoint = new(float.NaN);
    private bool restartCurve = true;

    private ContourPoints(ContourPaths paths, Rect rect, float radius, int subWidth, int subHeight)
    {
        this.radius = radius;
        // Row vectors are transformed, so the left matrix acts first and the one onto the map
        // second.
        matrix = TemplatePreprocessor.RectToRectMatrix(Rect.Unit, paths.Rect)
            * TemplatePreprocessor.RectToRectMatrix(rect, new Rect(0, 0, subWidth, subHeight));
    }

    /// <param name="rect">The template's rectangle, which the map covers.</param>
    /// <param name="radius">Half the lines' thickness.</param>
    public static (CanvasRefPoint[] Points, IndexRange[] Ranges, CanvasContourPointInfo[] Infos) Calculate(
        ContourPaths paths, Rect rect, float radius, int subWidth, int subHeight)
    {
        var sampling = new ContourPoints(paths, rect, radius, subWidth, subHeight);
        for (var i = 0; i < paths.KeyframeCount; i++)
            switch (paths.KeyframeGet(i))
            {
                case ContourPoint point: sampling.Add(point); break;
                case ContourSegment segment: sampling.Add(segment); break;
            }
        return ([.. sampling.points], [.. sampling.ranges], [.. sampling.infos]);
    }

    private void Add(ContourPoint point)
    {
        // Reset even when the point itself no longer fits, so that no later segment joins across
        // it.
        lastBezierPoint = new Vector2(float.NaN);
        if (points.Count == MostPoints) return;
        ranges.Add(new IndexRange((ushort)points.Count, (ushort)points.Count));
        Add(new Sample(ranges.Count - 1, Vector2.Transform(point.Position, matrix), radius * point.Scale), isCurve: false);
    }

    private void Add(ContourSegment segment)
    {
        var curve = segment.Bezier;
        curve.Transform(matrix);
        if (!IsNear(curve)) return;
        var isContinuing = Vector2.DistanceSquared(curve.Point0, lastBezierPoint) < SamePlace;
        restartCurve = !isContinuing;
        // The maximum of 0 is provisional; it is set once the segment's points are counted.
        if (!isContinuing) ranges.Add(new IndexRange((ushort)points.Count, 0));
        int min = ranges[^1].Min;
        var start = new Sample(ranges.Count - 1, curve.Point0, radius * segment.StartPoint.Scale);
        var end = new Sample(ranges.Count - 1, curve.Point3, radius * segment.EndPoint.Scale);
        // The step matches about two pixels of length: for 50 pixels it is 0.04, so halving goes
        // on to 1/32. Without it, a loop whose ends lie in neighbouring pixels would count as
        // finished at once.
        Subdivide(curve, 2 / curve.ArcLength(3), 0, start, 1, end);
        lastBezierPoint = curve.Point3;
        if (points.Count > min)
        {
            ranges[^1] = new IndexRange((ushort)min, (ushort)(points.Count - 1));
            return;
        }
        // Only a range just opened can be empty: when the points have run out, or the segment
        // never leaves the pixel of the last point.
        ranges.RemoveAt(ranges.Count - 1);
        lastBezierPoint = new Vector2(float.NaN);
    }

    /// <summary>Halves the stretch between two samples until they lie in neighbouring pixels.</summary>
    private void Subdivide(in Bezier2D curve, float smallestStep, float startTime, Sample start, float endTime, Sample end)
    {
        // The end of one stretch is the start of the next, so a pixel that was just recorded is
        // not added twice.
        if (points.Count == 0 || points[^1].Origin != start.Point.Origin) Add(start, isCurve: true);
        var (from, to) = (start.Point.Origin, end.Point.Origin);
        if (endTime - startTime <= smallestStep && Math.Abs(from.X - to.X) <= 1 && Math.Abs(from.Y - to.Y) <= 1)
        {
            if (from != to) Add(end, isCurve: true);
            return;
        }
        var time = (startTime + endTime) / 2;
        // Also stops when float precision leaves no time between the two ends, which would
        // otherwise recurse forever.
        if (points.Count == MostPoints || time == startTime || time == endTime) return;
        var middle = new Sample(start.Point.RangeIndex, curve.Evaluate(time), (start.Radius + end.Radius) / 2);
        // The earlier half goes first, because the pixel check and the walked length both rely on
        // the last point being the predecessor.
        Subdivide(curve, smallestStep, startTime, start, time, middle);
        Subdivide(curve, smallestStep, time, middle, endTime, end);
    }

    private void Add(in Sample sample, bool isCurve)
    {
        if (points.Count == MostPoints) return;
        var time = 0f;
        // Adds the straight way from the last point: from 10 at (2, 3), a sample at (5, 7) gets
        // 15. A restarted curve begins at 0.
        if (!restartCurve && isCurve) time = infos[^1].Time + Vector2.Distance(sample.Position, infos[^1].Position);
        restartCurve = !isCurve;
        points.Add(sample.Point);
        infos.Add(new CanvasContourPointInfo(sample.Position, sample.Radius, time));
    }

    private static bool IsNear(in Bezier2D curve)
    {
        // A Bezier curve stays within the bounds of its four control points, so checking these
        // covers all of it.
        var reach = Vector2.Max(Vector2.Max(Vector2.Abs(curve.Point0), Vector2.Abs(curve.Point1)),
            Vector2.Max(Vector2.Abs(curve.Point2), Vector2.Abs(curve.Point3)));
        return reach.X < FarthestPixel && reach.Y < FarthestPixel;
    }

    private readonly struct Sample(int rangeIndex, Vector2 position, float radius)
    {
        public readonly CanvasRefPoint Point = new(rangeIndex, position.X, position.Y);
        public readonly Vector2 Position = position;
        public readonly float Radius = radius;
    }
}
