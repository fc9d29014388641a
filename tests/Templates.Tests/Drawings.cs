using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.ToolKit.Painting.Tests;

/// <summary>Small drawings for tests, around the origin, with lines 12 thick.</summary>
internal static class Drawings
{
    public const float Radius = 6;

    /// <summary>A disc of radius 100.</summary>
    public static DrawnPath Disc => Circle("disc-outline", Vector2.Zero, 100);

    public static DrawnPath Circle(string name, Vector2 center, float radius)
    {
        var (x, y, handle) = (new Vector2(radius, 0), new Vector2(0, radius), 0.5523f);
        return new DrawnPath(name, center + x)
            .CurveTo(center + x + y * handle, center + y + x * handle, center + y)
            .CurveTo(center + y - x * handle, center - x + y * handle, center - x)
            .CurveTo(center - x - y * handle, center - y - x * handle, center - y)
            .CurveTo(center - y + x * handle, center + x - y * handle, center + x);
    }

    public static PartDrawing Part(DrawnPath[] paper, params DrawnPath[] lines) =>
        new() { Name = "test/part", Paper = paper, Lines = lines, ContourRadius = Radius };

    public static PaintableTemplate Template(DrawnPath[] paper, params DrawnPath[] lines) =>
        new("test/part", TemplateGenerator.Generate(Part(paper, lines)).PackedData);
}
