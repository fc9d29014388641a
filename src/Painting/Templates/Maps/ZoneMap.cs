namespace Vuro.ToolKit.Painting;

/// <param name="Distances">The way from each pixel to the nearest one that may be painted.</param>
public sealed record ZoneMap(Pixmap<Short2D> Distances);
