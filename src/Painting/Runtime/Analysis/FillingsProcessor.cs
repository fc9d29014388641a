using Vuro.ToolKit.Core.Net.Collections;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// Draws the outline of every filling area anew, along what the child painted over its edge. Where nobody has painted, the edge
/// stays that of the template.
/// </summary>
public sealed class FillingsProcessor
{
    /// <summary>The distance of a point to which no paint belongs, or whose paint was left out.</summary>
    public const int NoPaint = int.MinValue;

    private const int SmoothingPasses = 5;

    /// <summary>In map pixels.</summary>
    private const float MostInset = 1;

    /// <summary>In line radii. Paint farther inside than this has nothing to do with the edge, also in small areas.</summary>
    private const float Reach = 2;

    /// <summary>How far from its points an outline may still look different, in canvas pixels.</summary>
    private const float Blur = 4;

    private bool initialized;
    private IndexRange[] ranges = [];
    private CanvasRefPoint[] points = [];
    private Vector2[] filteredPointsA = [], filteredPointsB = [];

    /// <summary>Nobody painted there.</summary>
    private bool[] isTemplate = [];

    private float reach;

    public void Process(PaintableCanvas canvas)
    {
        if (!initialized) Initialize(canvas.Fillings.Ranges, canvas.Fillings.Points, canvas.SubContourRadius);
        if (ranges.Length == 0 || !canvas.Fillings.Initialize(fromTemplate: false)) return;
        var polygons = canvas.Fillings.Polygons!;
        for (var i = 0; i < ranges.Length; i++)
        {
            if (Replace(polygons[i], Process(i), canvas.Fillings) is not { } part) continue;
            canvas.Fillings.RequireUpdate(part);
            if (!canvas.Fillings.DisplayTemplateShape) canvas.FillingShapeChanged.CallEach((canvas, i, polygons), static (l, x) => l(x.canvas, x.i, x.polygons[x.i]));
        }
    }

    /// <param name="contourRadius">Half the lines' thickness in map pixels.</param>
    public void Initialize(IndexRange[] ranges, CanvasRefPoint[] points, float contourRadius)
    {
        (this.ranges, this.points, reach) = (ranges, points, Reach * contourRadius);
        (filteredPointsA, filteredPointsB, isTemplate) = (new Vector2[points.Length], new Vector2[points.Length], new bool[points.Length]);
        initialized = true;
    }

    /// <summary>The new outline of an area in map pixels, valid until the next one is asked for.</summary>
    public ReadOnlySpan<Vector2> Process(int rangeIndex)
    {
        int min = ranges[rangeIndex].Min, max = ranges[rangeIndex].Max, last = -1;
        for (var i = min; i <= max; i++)
            if (points[i].Distance < -reach * reach) points[i].Distance = NoPaint;
        CanvasAnalyzer.FindLastPoint(points, min, max, ref last, NoPaint);
        var count = 0;
        if (last < 0)
        {
            for (var i = min; i <= max; i++) filteredPointsA[count++] = Center(points[i].Origin);
            return filteredPointsA.AsSpan(0, count);
        }

        KeepUnpaintedStretches(min, max, last);
        CanvasAnalyzer.FindLastPoint(points, min, max, ref last, NoPaint);
        for (var b = min; b <= max; b++)
            if (points[b].Distance != NoPaint) last = Filter(min, max, last, b, 1);
        CanvasAnalyzer.FindFirstPoint(points, min, max, ref last, NoPaint);
        for (var b = max; b >= min; b--)
            if (points[b].Distance != NoPaint) last = Filter(min, max, last, b, -1);

        for (var i = min; i <= max; i++)
            if (points[i].Distance != NoPaint) (isTemplate[min + count], filteredPointsA[count++]) = (isTemplate[i], Center(points[i].Target));
        if (count > 2)
        {
            SmoothFilteredPoints(count, SmoothingPasses);
            MoveUnderPaint(min, count);
        }
        return filteredPointsA.AsSpan(0, count);

        static Vector2 Center(Short2D pixel) => new(pixel.X + 0.5f, pixel.Y + 0.5f);
    }

    /// <returns>The part of the canvas in which the outline differs; none when it is still the same.</returns>
    private static Rect? Replace(RingBuffer<Vector2> polygon, ReadOnlySpan<Vector2> outline, CanvasFillings fillings)
    {
        var (same, sameAtEnd, shorter) = (0, 0, Math.Min(polygon.Count, outline.Length));
        while (same < shorter && polygon[same] == fillings.ToCanvasPixel(outline[same])) same++;
        if (same == outline.Length && same == polygon.Count) return null;
        while (sameAtEnd < shorter - same && polygon[polygon.Count - 1 - sameAtEnd] == fillings.ToCanvasPixel(outline[^(sameAtEnd + 1)])) sameAtEnd++;

        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        Include(polygon);
        polygon.RemoveLast(polygon.Count - same);
        foreach (var point in outline[same..]) polygon.Add(fillings.ToCanvasPixel(point));
        Include(polygon);
        return Rect.FromMinMax(min.X - Blur, min.Y - Blur, max.X + Blur, max.Y + Blur);

        // From the last point before the difference to the first one after it, also across the end of the outline.
        void Include(RingBuffer<Vector2> points)
        {
            for (var i = same - 1; i <= points.Count - sameAtEnd && points.Count > 0; i++)
            {
                var point = points[(i + points.Count) % points.Count];
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            }
        }
    }

    /// <summary>A gap in the paint is bridged, but a longer stretch without any keeps its points.</summary>
    /// <param name="last">The last point that has paint.</param>
    private void KeepUnpaintedStretches(int min, int max, int last)
    {
        isTemplate.AsSpan(min, max + 1 - min).Clear();
        for (var i = min; i <= max; i++)
        {
            if (points[i].Distance == NoPaint) continue;
            var next = CanvasAnalyzer.WrapIndex(min, max, last + 1);
            var isLong = CanvasAnalyzer.UnwrapDeltaIndex(min, max, next, i, 1) > 2 * reach;
            for (; isLong && next != i; next = CanvasAnalyzer.WrapIndex(min, max, next + 1))
                (points[next].Target, points[next].Distance, isTemplate[next]) = (points[next].Origin, 0, true);
            last = i;
        }
    }

    /// <summary>Cuts off a notch that leads inwards: leaves out the points from b up to the one that lies nearest to a.</summary>
    /// <returns>The point with which the next one is compared.</returns>
    private int Filter(int min, int max, int a, int b, int step)
    {
        if (points[b].Distance >= points[a].Distance) return b;
        var end = FindClosestPoint(min, max, a, b, step, points[a].Distance - points[b].Distance);
        if (end == b) return b;
        for (var i = b; i != end; i = CanvasAnalyzer.WrapIndex(min, max, i + step)) points[i].Distance = NoPaint;
        return a;
    }

    /// <summary>Looks along at most a quarter of the outline.</summary>
    private int FindClosestPoint(int min, int max, int a, int b, int step, int deltaDistance)
    {
        var (best, target) = (b, points[a].Target);
        var bestDistance = CanvasAnalyzer.SquaredDistance(points[b].Target, target);
        var end = Math.Min(2 * (int)MathF.Sqrt(Math.Max(deltaDistance, bestDistance)), max - min + 1 >> 2);
        var i = CanvasAnalyzer.WrapIndex(min, max, b + step);
        for (var way = CanvasAnalyzer.UnwrapDeltaIndex(min, max, a, i, step); way < end; way++)
        {
            if (points[i].Distance != NoPaint && CanvasAnalyzer.SquaredDistance(points[i].Target, target) is var distance && distance < bestDistance)
                (best, bestDistance) = (i, distance);
            i = CanvasAnalyzer.WrapIndex(min, max, i + step);
        }
        return best;
    }

    /// <summary>Draws the outline in a little from the rim of the paint, where the filling would shine through.</summary>
    private void MoveUnderPaint(int min, int count)
    {
        var inset = Math.Min(MostInset, HalfWidth(count) / 2);
        for (var i = 0; i < count; i++)
        {
            var way = filteredPointsA[i + 1 == count ? 0 : i + 1] - filteredPointsA[i == 0 ? count - 1 : i - 1];
            // The area lies to the right of the way round it.
            filteredPointsB[i] = filteredPointsA[i] + (way == default || isTemplate[min + i] ? default : inset * Vector2.Normalize(new Vector2(way.Y, -way.X)));
        }
        (filteredPointsA, filteredPointsB) = (filteredPointsB, filteredPointsA);
    }

    /// <summary>Of the outline, as if it was that of a long strip.</summary>
    private float HalfWidth(int count)
    {
        var (area, length, last) = (0f, 0f, filteredPointsA[count - 1]);
        foreach (var point in filteredPointsA.AsSpan(0, count))
        {
            area += (last.Y - point.Y) * (last.X + point.X) / 2;
            length += Vector2.Distance(last, point);
            last = point;
        }
        return length > 0 ? Math.Abs(area) / length : 0;
    }

    private void SmoothFilteredPoints(int count, int iterations)
    {
        for (; iterations > 0; iterations--)
        {
            var (from, to) = (filteredPointsA, filteredPointsB);
            for (var i = 0; i < count; i++)
                to[i] = from[i] / 2 + (from[i == 0 ? count - 1 : i - 1] + from[i + 1 == count ? 0 : i + 1]) / 4;
            (filteredPointsA, filteredPointsB) = (to, from);
        }
    }
}
