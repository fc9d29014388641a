using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>Finds the paper and the lines of the parts that a child paints.</summary>
public static class PaintableParts
{
    private const string Paper = "-paper", Outline = "-outline";

    /// <summary>The width of an animal's lines. The game shows all drawings on one scale.</summary>
    private const float UsualWidth = 12;

    /// <summary>The parts that belong to a step of the lesson, also those in layers and in each other.</summary>
    public static IEnumerable<DrawnGroup> Of(Drawing drawing) => drawing.Root.AllGroups.Where(part => part.Notes.ContainsKey("step"));

    /// <summary>One of them around its own pivot with y up.</summary>
    public static PartDrawing Read(DrawnGroup part, string figure)
    {
        var pivot = part.Pivot ?? throw part.Mistake("a part to be painted needs its data-pivot.");
        if (!int.TryParse(part.Notes["step"], out var step) || step < 1) throw part.Mistake($"data-step=\"{part.Notes["step"]}\" is no step: write 1 for the first.");
        if (part.IsHidden) throw part.Mistake("a part to be painted must be visible, and so must the layer in which it lies.");
        var toPart = Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(1, -1);
        var papers = part.Shapes.Where(IsPaper).ToList();
        if (papers.Count == 0) throw part.Mistake($"a part to be painted needs its paper: a closed shape with the id \"{part.Name}{Paper}\".");
        if (part.Items.SkipWhile(i => !IsPaper(i)).SkipWhile(IsPaper).Any(IsPaper)) throw part.Mistake("all its paper has to lie below its lines.");
        if (papers.Find(p => p.Fill.Alpha == 0) is { } empty)
            throw new ContentException($"{empty.Place}: paper to be painted needs a fill, such as fill=\"#fff\".", empty.Line);
        var lines = part.Shapes.Where(s => s.Name.EndsWith(Outline)).ToList();
        if (lines.Count == 0) throw part.Mistake($"a part to be painted needs a line to follow, with an id such as \"{part.Name}{Outline}\".");
        if (lines.Select(l => l.StrokeWidth).Distinct().Count() > 1) throw part.Mistake("all its outlines have to be equally thick.");
        if (lines[0].StrokeWidth / UsualWidth is var size and (< 0.5f or > 2))
            throw part.Mistake(FormattableString.Invariant($"its lines are {lines[0].StrokeWidth:0.#} units thick, not {UsualWidth}: bring the whole drawing and its page to {1 / size:0.#} times their size."));
        return new PartDrawing
        {
            Name = $"{figure}/{part.Name}",
            Paper = [.. papers.SelectMany(s => Lines(s, toPart))],
            Lines = [.. lines.SelectMany(s => Lines(s, toPart))],
            ContourRadius = lines[0].StrokeWidth / 2,
        };
    }

    private static bool IsPaper(object item) => item is DrawnShape shape && shape.Name.EndsWith(Paper);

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
