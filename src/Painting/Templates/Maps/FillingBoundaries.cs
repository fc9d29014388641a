namespace Vuro.ToolKit.Painting;

/// <summary>Finds the edges of the filling areas, and for every pixel the point of an edge that it belongs to.</summary>
internal sealed class FillingBoundaries(int subWidth, int subHeight)
{
    /// <summary>As many as fit beside the bit that marks a pixel inside.</summary>
    private const int MostPoints = 1 << 15;

    private readonly Pixmap<ushort> indices = new(subWidth, subHeight);
    private readonly Pixmap<Short2D> distances = new(subWidth, subHeight, PixmapDistanceFields.FarOffset(subWidth, subHeight));
    private readonly bool[] isVisited = new bool[subWidth * subHeight];
    private List<(int X, int Y, int Direction)> edgeCandidates = [];
    private readonly List<CanvasRefPoint> points = [];
    private readonly List<IndexRange> ranges = [];

    /// <summary>Takes the next pixel in reading order and notes where an area begins or ends beside it.</summary>
    public void Add(int x, int y, bool isFilled)
    {
        if (isFilled) indices[x, y] = 1;
        var isBelowFilled = y > 0 && indices[x, y - 1] != 0;
        var isLeftFilled = x > 0 && indices[x - 1, y] != 0;
        if (isFilled)
        {
            if (y > 0 && !isBelowFilled) AddCandidate(x, y, 0);
            else if (x > 0 && !isLeftFilled) AddCandidate(x, y, 1);
        }
        else
        {
            if (isBelowFilled) AddCandidate(x, y - 1, 2);
            if (isLeftFilled) AddCandidate(x - 1, y, 3);
        }
    }

    /// <summary>Brings the edges into the order of their numbers. Paintings are saved by it, so it may not change with the size.</summary>
    /// <param name="findArea">The area on the one side of an edge.</param>
    /// <param name="findGap">What lies on the other: an area with holes has several edges.</param>
    public void SortAreas(Func<int, int, int> findArea, Func<int, int, int> findGap) =>
        edgeCandidates = [.. edgeCandidates.OrderBy(edge => findArea(edge.X, edge.Y)).ThenBy(edge =>
            findGap(edge.X + BoundaryWalker.Outside[edge.Direction].X, edge.Y + BoundaryWalker.Outside[edge.Direction].Y))];

    /// <param name="contourDistances">The way from each pixel to the nearest line.</param>
    /// <param name="contourRadius">Half the lines' thickness in pixels.</param>
    public FillingMap Preprocess(Pixmap<Short2D> contourDistances, float contourRadius)
    {
        foreach (var (x, y, direction) in edgeCandidates)
            if (!isVisited[x + y * subWidth] && points.Count < MostPoints) WalkAround(x, y, direction);
        distances.DistanceTransform();
        if (ranges.Count > 0) PropagateFillingIds(contourDistances, MathF.Ceiling(contourRadius));
        return new FillingMap([.. points], [.. ranges], distances, indices);
    }

    private void AddCandidate(int x, int y, int direction)
    {
        edgeCandidates.Add((x, y, direction));
        distances[x, y] = default;
    }

    private void WalkAround(int x, int y, int direction)
    {
        var first = points.Count;
        var walker = new BoundaryWalker(subWidth, subHeight, indices.Pixels, x, y, direction);
        do
        {
            ref var isKnown = ref isVisited[walker.PixelIndex];
            if (walker.ShouldAddPoint && !isKnown && points.Count < MostPoints)
            {
                isKnown = true;
                indices.Pixels[walker.PixelIndex] |= (ushort)(points.Count << 1);
                points.Add(new CanvasRefPoint(ranges.Count, walker.X, walker.Y));
            }
            walker.StepToNextPoint();
        }
        while (!walker.IsBackAtStart);
        ranges.Add(new IndexRange((ushort)first, (ushort)(points.Count - 1)));
    }

    /// <summary>
    /// Gives every other pixel the index of the nearest edge point, but outside only as far as paint there can still
    /// belong to the area: within a line's thickness, or nearer to the area than to any line.
    /// </summary>
    private void PropagateFillingIds(Pixmap<Short2D> contourDistances, float contourRadius)
    {
        var limit = Math.Max(contourRadius * contourRadius, 2);
        for (var y = 0; y < subHeight; y++)
            for (var x = 0; x < subWidth; x++)
            {
                var way = distances[x, y];
                if (way == default || isVisited[x + y * subWidth]) continue;
                var toLine = contourDistances[x, y];
                var length = Square(way.X, way.Y);
                if ((indices[x, y] & 1) != 0 || length <= limit || Square(way.X - toLine.X, way.Y - toLine.Y) <= limit
                    || Square(toLine.X, toLine.Y) >= length)
                    indices[x, y] |= (ushort)(indices.Get(x + way.X, y + way.Y, 0) & ~1);
            }

        static int Square(int x, int y) => x * x + y * y;
    }
}
