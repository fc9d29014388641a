namespace Vuro.ToolKit.Painting;

/// <param name="PointInfos">One for each contour point.</param>
/// <param name="Distances">The way from each pixel to the nearest contour point.</param>
/// <param name="Indices">1 + the index of that point; 0 only where the template has no lines.</param>
public sealed record ContourMap(CanvasContourPointInfo[] PointInfos, Pixmap<Short2D> Distances, Pixmap<ushort> Indices);
