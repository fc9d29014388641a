using System.Numerics;
using Vuro.ToolKit.Core.Engine.Utilities.Maths;
using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// The lines of a template as points on the maps of a canvas: what the child is to paint along, and how far that has come.
/// </summary>
public sealed partial class CanvasContours(PaintableCanvas canvas)
{
    private ContourMap? map;

    /// <summary>Whether more is known than the points.</summary>
    public bool IsReady => (map ??= canvas.Maps?.Contours) != null;

    /// <summary>The number of lines.</summary>
    public int Count => Ranges.Length;

    /// <summary>Line after line.</summary>
    public CanvasRefPoint[] Points => canvas.Maps?.ContourPoints ?? [];

    /// <summary>The first and the last point of each line.</summary>
    public IndexRange[] Ranges => canvas.Maps?.ContourRanges ?? [];

    /// <summary>One for each point, with its way along the line.</summary>
    public CanvasPathPointInfo[] PathPointInfos => canvas.Maps?.PathPointInfos ?? [];

    /// <summary>One for each point, with what of it is painted; empty until ready.</summary>
    public CanvasContourPointInfo[] PointInfos => ContourPointInfos ?? [];

    /// <summary>As <see cref="PointInfos"/>, but none until ready.</summary>
    public CanvasContourPointInfo[]? ContourPointInfos => IsReady ? map!.PointInfos : null;

    /// <summary>For each map pixel 1 + the nearest point, 0 where there are no lines.</summary>
    public Pixmap<ushort>? Indices => IsReady ? map!.Indices : null;

    /// <summary>The way from each map pixel to that point.</summary>
    public Pixmap<Short2D>? Distances => IsReady ? map!.Distances : null;

    /// <summary>Moves a map pixel to the nearest point of a line.</summary>
    public void Snap(ref int x, ref int y)
    {
        if (IsReady) canvas.Move(ref x, ref y, map!.Distances);
    }

    public Int2D Snap(Int2D position)
    {
        Snap(ref position.X, ref position.Y);
        return position;
    }

    /// <summary>Whether a place (in 0..1 of the canvas) lies on a point of a line.</summary>
    public bool IsInside(Vector2 uv) => IsInside((int)canvas.UvToSubPoint(uv).X, (int)canvas.UvToSubPoint(uv).Y);

    public bool IsInside(int x, int y) => Snap(new Int2D(x, y)) == new Int2D(x, y);

    /// <summary>The nearest point of a line; -1 while that is not known.</summary>
    public int GetPointIndex(Vector2 uv) => GetPointIndex((int)canvas.UvToSubPoint(uv).X, (int)canvas.UvToSubPoint(uv).Y);

    public int GetPointIndex(Int2D position) => GetPointIndex(position.X, position.Y);

    public int GetPointIndex(int x, int y) => IsReady
        ? map!.Indices[Math.Clamp(x, 0, canvas.SubWidth - 1), Math.Clamp(y, 0, canvas.SubHeight - 1)] - 1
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
