namespace Vuro.ToolKit.Painting;

/// <param name="Indices">1 + the index of the mesh triangle that covers the pixel, 0 for none.</param>
public sealed record TriangleMap(Pixmap<ushort> Indices);
