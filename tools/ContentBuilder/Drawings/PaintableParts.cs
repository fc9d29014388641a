using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>Finds the paper and the lines of the parts that a child paints.</summary>
public static class PaintableParts
{
    private const string Paper = "-paper", Outline = "-outline";

    /// <summary>The parts that belong to a step of the lesson, each around its own pivot with y up.</summary>
    public static IEnumerable<PartDrawing> Of(Drawing drawing, string figure) =>
        from part in drawing.Root.Groups
        where part.Notes.ContainsKey("step")
        select Read(part, figure);

    private static PartDrawing Read(DrawnGroup part, string figure)
    {
        var pivot = VectorPictureMaker.PointOf(part, "pivot") ?? throw new ContentException($"{part.Name}: a part to be painted needs its data-pivot.");
        var toPart = Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(1, -1);
        var lines = part.Shapes.Where(s => s.Name.EndsWith(Outline)).ToList();
        if (lines.Select(l => l.StrokeWidth).Distinct().Count() > 1)
            throw new ContentException($"{part.Name}: all its outlines have to be equally thick.");
        return new PartDrawing
        {
            Name = $"{figure}/{part.Name}",
            Paper = [.. part.Shapes.Where(s => s.Name.EndsWith(Paper)).SelectMany(s => Lines(s, toPart))],
            Lines = [.. lines.SelectMany(s => Lines(s, toPart))],
            ContourRadius = lines.FirstOrDefault()?.StrokeWidth / 2 ?? 1,
        };
    }

    private static IEnumerable<DrawnPath> Lines(DrawnShape shape, Matrix3x2 placement)
    {
        foreach (var curves in Curves.Of(shape.Path))
        {
            var line = new DrawnPath(shape.Name, curves[0]);
            for (var i = 1; i + 2 < curves.Count; i += 3) line.CurveTo(curves[i], curves[i + 1], curves[i + 2]);
            yield return line.Transformed(placement);
        }
    }
}
