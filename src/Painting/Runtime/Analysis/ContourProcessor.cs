using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// Tells for every point of a template's lines whether there is paint along it, and how close to it the nearest paint is.
/// </summary>
public sealed class ContourProcessor
{
    /// <summary>The distance of a point to which no paint belongs.</summary>
    public const int NoPaint = int.MaxValue;

    private bool initialized;
    private IndexRange[] ranges = [];
    private CanvasRefPoint[] points = [];
    private CanvasContourPointInfo[] pointInfos = [];
    private Pixmap<Short2D> alphaDistanceMap = new(), distances = new();
    private float contourRadius, accuracyReferenceNorm;

    /// <summary>Paint as many line radii away as this is half as accurate as paint on the line.</summary>
    public float AccuracyDistanceScale { get; set; } = 4;

    /// <summary>How much of the lines is covered, from 0 to 1.</summary>
    public float AverageCompleteness { get; private set; }

    /// <summary>How accurate the covered part is, from 0 to 1.</summary>
    public float AverageAccuracy { get; private set; }

    public float AverageScore { get; private set; }

    public void Process(PaintableCanvas canvas)
    {
        if (!initialized)
        {
            var contours = canvas.Contours;
            Initialize(contours.Ranges, contours.Points, contours.ContourPointInfos!, canvas.Analyzer.AlphaDistanceMap!, contours.Distances!,
                canvas.SubContourRadius);
        }
        Process();
    }

    /// <param name="pointInfos">Takes the results.</param>
    /// <param name="alphaDistanceMap">The way from each pixel to the nearest painted one; also the lock for it.</param>
    /// <param name="distances">The way from each pixel to the nearest point of a line.</param>
    /// <param name="contourRadius">Half the lines' thickness in pixels.</param>
    public void Initialize(IndexRange[] ranges, CanvasRefPoint[] points, CanvasContourPointInfo[] pointInfos,
        Pixmap<Short2D> alphaDistanceMap, Pixmap<Short2D> distances, float contourRadius)
    {
        (this.ranges, this.points, this.pointInfos) = (ranges, points, pointInfos);
        (this.alphaDistanceMap, this.distances, this.contourRadius) = (alphaDistanceMap, distances, contourRadius);
        initialized = true;
    }

    public void Process()
    {
        accuracyReferenceNorm = 1 / (contourRadius * AccuracyDistanceScale);
        for (var i = 0; i < ranges.Length; i++) Process(i);

        var (completeness, score, count) = (0f, 0f, 0);
        foreach (ref readonly var info in pointInfos.AsSpan())
        {
            if (info.IsHidden) continue;
            completeness += info.Completeness;
            score += info.Completeness * info.Accuracy;
            count++;
        }
        if (count == 0) SetComplete();
        else
        {
            AverageCompleteness = completeness / count;
            AverageScore = score / count;
            AverageAccuracy = AverageCompleteness > 0 ? AverageScore / AverageCompleteness : 0;
        }
    }

    /// <summary>Where there is no line to paint along, nothing is missing.</summary>
    public void SetComplete() => AverageCompleteness = AverageAccuracy = AverageScore = 1;

    private void Process(int rangeIndex)
    {
        int min = ranges[rangeIndex].Min, max = ranges[rangeIndex].Max;
        Filter(min, max);
        lock (alphaDistanceMap)
            for (var i = min; i <= max; i++)
            {
                ref var info = ref pointInfos[i];
                info.Completeness = info.Accuracy = 0;
                // Lines may leave the picture; the paint nearest to them is then at its border.
                var origin = new Short2D(Math.Clamp((int)points[i].Origin.X, 0, alphaDistanceMap.Width - 1),
                    Math.Clamp((int)points[i].Origin.Y, 0, alphaDistanceMap.Height - 1));
                var way = alphaDistanceMap[origin.X, origin.Y];
                if (way.X > alphaDistanceMap.Width) continue;
                (_, info.Accuracy) = CalculateAccuracy(origin, new Short2D(origin.X + way.X, origin.Y + way.Y));
                if (points[i].Distance != NoPaint) (info.Completeness, _) = CalculateAccuracy(origin, points[i].Target);
            }
    }

    /// <summary>Gives every point of the line the nearer of the paints found before and after it.</summary>
    private void Filter(int min, int max)
    {
        int first = -1, last = -1;
        CanvasAnalyzer.FindFirstPoint(points, min, max, ref first, NoPaint);
        CanvasAnalyzer.FindLastPoint(points, min, max, ref last, NoPaint);
        if (first < 0) return;
        if (first == last)
        {
            // All round the line there is only this one.
            for (var i = min; i <= max; i++) SetNearest(ref points[i], points[first].Target, points[first].Target);
            return;
        }
        for (var b = min; b <= max; b++)
            if (points[b].Distance != NoPaint) last = Filter(min, max, last, b, 1);
        last = min;
        for (var b = max; b >= min; b--)
            if (points[b].Distance != NoPaint) last = Filter(min, max, last, b, -1);
    }

    private int Filter(int min, int max, int a, int b, int step)
    {
        var (targetA, targetB) = (points[a].Target, points[b].Target);
        for (var (left, i) = (CanvasAnalyzer.UnwrapDeltaIndex(min, max, a, b, step), a); left >= 0; left--)
        {
            SetNearest(ref points[i], targetA, targetB);
            i = CanvasAnalyzer.WrapIndex(min, max, i + step);
        }
        return b;
    }

    private static void SetNearest(ref CanvasRefPoint point, Short2D targetA, Short2D targetB)
    {
        var (toA, toB) = (CanvasAnalyzer.SquaredDistance(targetA, point.Origin), CanvasAnalyzer.SquaredDistance(targetB, point.Origin));
        (point.Target, point.Distance) = toA < toB ? (targetA, toA) : (targetB, toB);
    }

    /// <summary>
    /// What a painted pixel is worth to a point of a line. For completeness it counts fully while it lies at the point's own
    /// stretch of the line, and half when it belongs to another one.
    /// </summary>
    private (float Completeness, float Accuracy) CalculateAccuracy(Short2D pixel, Short2D target)
    {
        if ((uint)target.X >= (uint)distances.Width || (uint)target.Y >= (uint)distances.Height) return (0, 0);
        if (target == pixel) return (1, 1);
        var way = distances[target.X, target.Y];
        var toTarget = MathF.Sqrt(CanvasAnalyzer.SquaredDistance(target, pixel));
        var toNearestPoint = MathF.Sqrt(CanvasAnalyzer.SquaredDistance(new Short2D(target.X + way.X, target.Y + way.Y), pixel));
        return (1 - 0.5f * (toNearestPoint / toTarget) * Numbers.Clamp01(toNearestPoint / contourRadius - 1),
            1 / (toTarget * accuracyReferenceNorm + 1));
    }
}
