namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>
/// Finds the areas into which lines divide the paper, so that each stays one piece at every size it is painted at:
/// narrow ends are left to the line that covers them, neighbours keep a gap under the line between them, and what one could
/// see through is cut open to its nearest edge. Other holes stay: they are filled with areas of their own.
/// </summary>
internal sealed class FillingAreas
{
    // In half line thicknesses.
    private const float SmallestRadius = 0.7f, HalfGap = 0.5f, HalfCut = 0.42f, Reach = SmallestRadius + HalfGap + 0.5f;
    private const float SmallestCore = 4;

    /// <summary>A cut may be so much longer for each step that it comes nearer to the origin, where other parts hide it.</summary>
    private const float PullOfOrigin = 0.1f;

    private const int MostRepairs = 100;

    private readonly DrawingRaster raster;
    private readonly float[] paper;
    private readonly float halfGap, halfCut, reach;
    private readonly List<Vector2[]> cuts = [];
    private readonly int[] cores, owners;

    /// <param name="paper">Distance from the paper's edge, positive inside.</param>
    /// <param name="lines">Distance from the nearest line.</param>
    /// <param name="radius">Half a line's thickness.</param>
    public FillingAreas(DrawingRaster raster, float[] paper, float[] lines, float radius)
    {
        this.raster = raster;
        this.paper = paper;
        halfGap = HalfGap * radius;
        halfCut = HalfCut * radius;
        reach = Reach * radius;
        owners = new int[paper.Length];
        Distances = new float[paper.Length];
        cores = FindCores(lines, radius);
        Measure();
        if (GiveAwayScraps(lines, radius)) Measure();
        for (var i = 0; i < MostRepairs && CloseHoles(); i++) Measure();
    }

    public int Count { get; private set; }

    /// <summary>Distance from the edge of the nearest area, positive inside.</summary>
    public float[] Distances { get; }

    /// <summary>The middles of the areas: everything a disc of the smallest size can reach without touching a line.</summary>
    private int[] FindCores(float[] lines, float radius)
    {
        var isCore = new bool[paper.Length];
        for (var i = 0; i < isCore.Length; i++)
            isCore[i] = Math.Min(paper[i], lines[i] - halfGap) >= SmallestRadius * radius;
        var patches = new Patches(isCore, raster.Width, diagonal: false);
        var smallest = SmallestCore * radius * radius;
        var numbers = new int[patches.Cells.Count + 1];
        for (var i = 0; i < patches.Cells.Count; i++)
            if (patches.Cells[i].Count >= smallest) numbers[i + 1] = ++Count;
        return Array.ConvertAll(patches.Numbers, number => numbers[number]);
    }

    /// <summary>Every cell belongs to the nearest core, as long as that is not too far and no other is as near.</summary>
    private void Measure()
    {
        var nearest = Enumerable.Repeat(float.MaxValue, paper.Length).ToArray();
        var second = nearest.AsSpan().ToArray();
        for (var area = 1; area <= Count; area++)
        {
            var ways = WaysTo(cores, area);
            for (var i = 0; i < nearest.Length; i++)
            {
                var distance = Length(ways.Pixels[i]);
                if (distance < nearest[i]) (owners[i], nearest[i], second[i]) = (area, distance, nearest[i]);
                else if (distance < second[i]) second[i] = distance;
            }
        }
        var cut = raster.MeasureDistances(cuts, reach);
        for (var i = 0; i < nearest.Length; i++)
            Distances[i] = Math.Min(Math.Min(paper[i], reach - nearest[i]),
                Math.Min((second[i] - nearest[i]) / 2 - halfGap, cut[i] - halfCut));
    }

    /// <summary>Paper that neither an area nor a line covers is too small for an area of its own and joins one beside it.</summary>
    private bool GiveAwayScraps(float[] lines, float radius)
    {
        var isBare = new bool[paper.Length];
        for (var i = 0; i < isBare.Length; i++) isBare[i] = Distances[i] < 0 && paper[i] > 0 && lines[i] > radius;
        var scraps = new Patches(isBare, raster.Width, diagonal: true).Cells;
        if (scraps.Count == 0) return false;
        Count = Math.Max(Count, 1);
        foreach (var scrap in scraps) Join(scrap);
        return true;
    }

    private void Join(List<int> cells)
    {
        var owner = Math.Max(owners[cells[0]], 1);
        foreach (var cell in cells) cores[cell] = owner;
    }

    /// <summary>Fills a hole that holds nothing, or cuts the way from one without paper to the outside; false when there are none.</summary>
    private bool CloseHoles()
    {
        var outside = new Patches(Array.ConvertAll(Distances, distance => distance < 0), raster.Width, diagonal: true);
        var holes = outside.Cells.Skip(1).ToList(); // the first patch surrounds the drawing
        if (holes.Count == 0) return false;
        var pockets = holes.Where(IsPocket).ToList();
        foreach (var pocket in pockets) Join(pocket);
        if (pockets.Count > 0) return true;
        holes.RemoveAll(hole => hole.TrueForAll(cell => paper[cell] > 0));
        if (holes.Count == 0) return false;

        var ways = WaysTo(outside.Numbers, 1);
        var origin = raster.ToCells(Vector2.Zero);
        var start = holes.SelectMany(hole => hole).MinBy(cell =>
            Length(ways.Pixels[cell]) + Vector2.Distance(Center(cell), origin) * PullOfOrigin);
        cuts.Add([Center(start), Center(start) + new Vector2(ways.Pixels[start].X, ways.Pixels[start].Y)]);
        return true;

        Vector2 Center(int cell) => new(cell % raster.Width + 0.5f, cell / raster.Width + 0.5f);
    }

    /// <summary>Paper that only one area surrounds and nothing divides from it.</summary>
    private bool IsPocket(List<int> hole) =>
        hole.TrueForAll(cell => paper[cell] > 0 && owners[cell] == owners[hole[0]]) && hole.Exists(cell => cores[cell] == 0);

    private Pixmap<Short2D> WaysTo(int[] numbers, int number)
    {
        var ways = new Pixmap<Short2D>(raster.Width, raster.Height, PixmapDistanceFields.FarOffset(raster.Width, raster.Height));
        for (var i = 0; i < numbers.Length; i++)
            if (numbers[i] == number) ways.Pixels[i] = default;
        ways.DistanceTransform();
        return ways;
    }

    private static float Length(Short2D way) => MathF.Sqrt(way.X * way.X + way.Y * way.Y);
}
