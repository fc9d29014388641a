namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>What <see cref="TemplateGenerator"/> makes of a drawing.</summary>
/// <param name="PackedData">The data of the template asset.</param>
/// <param name="Rect">The rectangle that the template covers, in the drawing's units.</param>
/// <param name="Layers">The distance texture, bottom row first: red filling areas, green paintable zone, blue lines.</param>
/// <param name="AreaCount">The number of areas that a tap can fill.</param>
public sealed record GeneratedTemplate(byte[] PackedData, Rect Rect, Pixmap<Color32> Layers, int AreaCount);
