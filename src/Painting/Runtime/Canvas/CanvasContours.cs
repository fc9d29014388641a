using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// The lines of a template as points on the maps of a canvas: what the child is to paint along, and how far that has come.
/// </summary>
public sealed partial class CanvasContours(PaintableCanvas canvas) : CanvasMap(canvas)
{
    private ContourMap? map;

    protected override Pixmap<Short2D>? Ways => Map?.Distances;

    private ContourMap? Map => map ??= Canvas.Maps?.Contours;

    /// <summary>The number of lines.</summary>
    public int Count => Ranges.Length;

    /// <summary>Line after line.</summary>
    public CanvasRefPoint[] Points => Canvas.Maps?.ContourPoints ?? [];

    /// <summary>The first and the last point of each line.</summary>
    public IndexRange[] Ranges => Canvas.Maps?.ContourRanges ?? [];

    /// <summary>One for each point, with its way along the line. Dashes and whatever paints by itself follow others that are set here.</summary>
    public CanvasPathPointInfo[] PathPointInfos { get => field ?? Canvas.Maps?.PathPointInfos ?? []; set; }

    /// <summary>One for each point, with what of it is painted; empty until ready.</summary>
    public CanvasContourPointInfo[] PointInfos => ContourPointInfos ?? [];

    /// <summary>As <see cref="PointInfos"/>, but none until ready.</summary>
    public CanvasContourPointInfo[]? ContourPointInfos => Map?.PointInfos;

    /// <summary>For each map pixel 1 + the nearest point, 0 where there are no lines.</summary>
    public Pixmap<ushort>? Indices => Map?.Indices;

    /// <summary>The way from each map pixel to that point.</summary>
    public Pixmap<Short2D>? Distances => Map?.Distances;

    /// <summary>The nearest point of a line; -1 while that is not known.</summary>
    public int GetPointIndex(Vector2 uv) => GetPointIndex(ToPixel(uv));

    public int GetPointIndex(Int2D position) => GetPointIndex(position.X, position.Y);

    public int GetPointIndex(int x, int y) => Map is { } known
        ? known.Indices[Math.Clamp(x, 0, known.Indices.Width - 1), Math.Clamp(y, 0, known.Indices.Height - 1)] - 1
        : -1;

    /// <summary>The line that a point belongs to, or that is nearest to a place; -1 for none.</summary>
    public int GetContourIndex(int pointIndex) => (uint)pointIndex < (uint)Points.Length ? Points[pointIndex].RangeIndex : -1;

    public int GetContourIndex(Vector2 uv) => GetContourIndex(GetPointIndex(uv));
    public int GetContourIndex(int x, int y) => GetContourIndex(GetPointIndex(x, y));
    public int GetContourIndex(Int2D position) => GetContourIndex(GetPointIndex(position));

    /// <summary>The first and the last point of a line; -1 for a line that there is not.</summary>
    public (int Min, int Max) GetRange(int contourIndex) =>
        (uint)contourIndex < (uint)Ranges.Length ? (Ranges[contourIndex].Min, Ranges[contourIndex].Max) : (-1, -1);
}
