namespace Vuro.ToolKit.Painting;

/// <summary>
/// What a painting is measured against, pixel by pixel, at the canvas's reduced size. The contour points are there from
/// the start; each map appears once, complete, when a worker has made it.
/// </summary>
public sealed class TemplateMaps
{
    private volatile ZoneMap? zone;
    private volatile TriangleMap? triangles;
    private volatile ContourMap? contours;
    private volatile FillingMap? fillings;
    private volatile bool hasFailed;

    internal TemplateMaps(int width, int height, CanvasRefPoint[] contourPoints, IndexRange[] contourRanges, CanvasPathPointInfo[] pathPointInfos)
    {
        (Width, Height) = (width, height);
        (ContourPoints, ContourRanges, PathPointInfos) = (contourPoints, contourRanges, pathPointInfos);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>One for each pixel that a line runs through, path after path.</summary>
    public CanvasRefPoint[] ContourPoints { get; }

    /// <summary>The first and last point of each path.</summary>
    public IndexRange[] ContourRanges { get; }

    /// <summary>One for each contour point.</summary>
    public CanvasPathPointInfo[] PathPointInfos { get; }

    /// <summary>None until it is ready, as all maps.</summary>
    public ZoneMap? Zone { get => zone; internal set => zone = value; }
    public TriangleMap? Triangles { get => triangles; internal set => triangles = value; }
    public ContourMap? Contours { get => contours; internal set => contours = value; }
    public FillingMap? Fillings { get => fillings; internal set => fillings = value; }

    /// <summary>The maps that are still missing will never come.</summary>
    public bool HasFailed { get => hasFailed; internal set => hasFailed = value; }
}

/// <param name="Distances">The way from each pixel to the nearest one that may be painted.</param>
public sealed record ZoneMap(Pixmap<Short2D> Distances);

/// <param name="Indices">1 + the index of the mesh triangle that covers the pixel, 0 for none.</param>
public sealed record TriangleMap(Pixmap<ushort> Indices);

/// <param name="PointInfos">One for each contour point.</param>
/// <param name="Distances">The way from each pixel to the nearest contour point.</param>
/// <param name="Indices">1 + the index of that point; 0 only where the template has no lines.</param>
public sealed record ContourMap(CanvasContourPointInfo[] PointInfos, Pixmap<Short2D> Distances, Pixmap<ushort> Indices);

/// <param name="Points">The points around the filling areas, one area after the other.</param>
/// <param name="Ranges">The first and last point of each area.</param>
/// <param name="Distances">The way from each pixel to the nearest edge of an area.</param>
/// <param name="Indices">Bit 0 for a pixel inside an area; the other bits are the index of the nearest point, 0 also for none.</param>
public sealed record FillingMap(CanvasRefPoint[] Points, IndexRange[] Ranges, Pixmap<Short2D> Distances, Pixmap<ushort> Indices);
