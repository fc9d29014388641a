using System.Numerics;
using SkiaSharp;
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
        var lines = new List<DrawnPath>();
        var points = new SKPoint[4];
        using var verbs = shape.Path.CreateRawIterator();
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    lines.Add(new DrawnPath(shape.Name, V(points[0])));
                    break;
                case SKPathVerb.Line:
                    lines[^1].LineTo(V(points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddQuad(V(points[0]), V(points[1]), V(points[2]));
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], verbs.ConicWeight(), 1);
                    for (var i = 0; i + 2 < quads.Length; i += 2) AddQuad(V(quads[i]), V(quads[i + 1]), V(quads[i + 2]));
                    break;
                case SKPathVerb.Cubic:
                    lines[^1].CurveTo(V(points[1]), V(points[2]), V(points[3]));
                    break;
                case SKPathVerb.Close:
                    lines[^1].Close();
                    break;
            }
        }
        return lines.Select(l => l.Transformed(placement));

        void AddQuad(Vector2 a, Vector2 b, Vector2 c) => lines[^1].CurveTo(Vector2.Lerp(a, b, 2 / 3f), Vector2.Lerp(c, b, 2 / 3f), c);
    }

    private static Vector2 V(SKPoint point) => new(point.X, point.Y);
}
