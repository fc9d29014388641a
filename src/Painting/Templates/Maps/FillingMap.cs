namespace Vuro.ToolKit.Painting;

/// <param name="Points">The points around the filling areas, one area after the other.</param>
/// <param name="Ranges">The first and last point of each area.</param>
/// <param name="Distances">The way from each pixel to the nearest edge of an area.</param>
/// <param name="Indices">Bit 0 for a pixel inside an area; the other bits are the index of the nearest point, 0 also for none.</param>
public sealed record FillingMap(CanvasRefPoint[] Points, IndexRange[] Ranges, Pixmap<Short2D> Distances, Pixmap<ushort> Indices);
