using Vuro.ToolKit.Core.Engine.Utilities.Maths;
using Vuro.ToolKit.Core.Net.Collections;
using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting.Utilities;

/// <summary>
/// Turns the picture of a medial axis into a graph: fronts run from the axis's seeds along it, and where two meet they are
/// joined by a chain of vertices. In the picture the highest bit of red marks the axis and that of green a seed; blue and
/// alpha hold the distance to the edge, low byte first.
/// </summary>
internal sealed class MedialAxisTracer(Pixmap<Color32> axis)
{
    private readonly int w = axis.Width, h = axis.Height;
    private readonly Color32[] pixels = axis.Pixels;
    private readonly RingBuffer<int> frontier = new(erase: true);

    // For each pixel that a front has reached: the seed of the front, and the pixel from which it came.
    private readonly Dictionary<int, Int2D> came_from = [];
    private readonly OrderedDictionary<int, SkeletonGraph.SkelVert> verts_map = [];

    /// <summary>The mean distance of all seeds to the edge.</summary>
    public float Radius { get; private set; }

    /// <param name="radiusThreshold">Seeds nearer to the edge than this share of the mean start no front.</param>
    public SkeletonGraph BuildGraph(float radiusThreshold)
    {
        InitFrontier();
        ThresholdRadius(radiusThreshold);
        Propagate();
        var graph = new SkeletonGraph(verts_map.Values);
        Merge2x2(graph);
        return graph;
    }

    private void InitFrontier()
    {
        for (var i = 0; i < w * h; i++)
        {
            if (pixels[i].G < 128) continue;
            Radius += RadiusOf(i);
            frontier.Add(i);
        }
        if (frontier.Count > 0) Radius /= frontier.Count;
    }

    private void ThresholdRadius(float factor)
    {
        var least = (int)MathF.Round(Radius * factor);
        for (var count = frontier.Count; count > 0; count--)
        {
            var i = frontier.PopFirst();
            if (RadiusOf(i) < least) continue;
            frontier.Add(i);
            came_from.Add(i, new Int2D(i, i));
            AddVert(i);
        }
    }

    private void Propagate()
    {
        while (frontier.Count > 0)
        {
            var i = frontier.PopFirst();
            var source = came_from[i].X;
            var (x, y) = (i % w, i / w);
            var (hasLeft, hasRight, hasUp, hasDown) = (x > 0, x < w - 1, y > 0, y < h - 1);
            // A diagonal step is taken only between pixels that are free on both sides of it.
            var left = hasLeft && !Visit(source, i, i - 1);
            var right = hasRight && !Visit(source, i, i + 1);
            var up = hasUp && !Visit(source, i, i - w);
            var down = hasDown && !Visit(source, i, i + w);
            if (up && left) Visit(source, i, i - w - 1);
            if (up && right) Visit(source, i, i - w + 1);
            if (down && left) Visit(source, i, i + w - 1);
            if (down && right) Visit(source, i, i + w + 1);
        }
    }

    /// <summary>Moves a front on by a pixel, and tells whether that lies on the axis.</summary>
    private bool Visit(int source, int from, int to)
    {
        if (pixels[to] is { R: < 128, G: < 128 }) return false;
        if (came_from.TryAdd(to, new Int2D(source, from))) frontier.Add(to);
        else if (came_from[to].X != source) AddChain(from).Connect(AddChain(to));
        return true;
    }

    /// <summary>Puts vertices along the way that a front has come, back to the first one there is.</summary>
    private SkeletonGraph.SkelVert AddChain(int i)
    {
        SkeletonGraph.SkelVert? first = null, previous = null;
        while (true)
        {
            var isKnown = verts_map.TryGetValue(i, out var vertex);
            vertex ??= AddVert(i);
            vertex.Connect(previous);
            first ??= vertex;
            if (isKnown) return first;
            previous = vertex;
            i = came_from[i].Y;
        }
    }

    private SkeletonGraph.SkelVert AddVert(int i) => verts_map[i] = new SkeletonGraph.SkelVert(i % w, i / w);

    /// <summary>Makes one vertex of each square of four.</summary>
    private void Merge2x2(SkeletonGraph graph)
    {
        foreach (var (i, vertex) in verts_map)
        {
            if (vertex.e0 == null || i % w == 0 || i < w) continue;
            if (At(i - 1) is not { } left || At(i - w) is not { } up || At(i - w - 1) is not { } between) continue;
            vertex.pos = (vertex.pos + left.pos + up.pos + between.pos) / 4;
            foreach (var merged in new[] { left, up, between }) graph.Merge(vertex, merged);
        }

        SkeletonGraph.SkelVert? At(int i) => verts_map.TryGetValue(i, out var vertex) && vertex.e0 != null ? vertex : null;
    }

    private int RadiusOf(int i) => pixels[i].B + 256 * pixels[i].A;
}
