using Game;
using Svg;
using Svg.Model;
using Svg.Skia;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>Reads an SVG file and refuses what game data cannot hold, naming the element.</summary>
public sealed class DrawingReader
{
    /// <summary>How many times finer than a pixel of the drawing's own size a pen's outline is followed.</summary>
    private const float FineStrokes = 4;

    private static readonly SkiaModel Skia = new(new SKSvgSettings());
    private static readonly SkiaSvgAssetLoader Assets = new(Skia);

    private readonly SKMatrix toDrawing;
    private readonly List<ContentException> mistakes = [];

    private DrawingReader(SKMatrix toDrawing) => this.toDrawing = toDrawing;

    public static Drawing Read(byte[] svg)
    {
        var document = SvgSource.Read(svg);
        if (!SvgSceneRuntime.TryCompile(document, Assets, DrawAttributes.None, out var scene) || scene?.Root == null)
            throw new ContentException("This is no SVG drawing.");
        var box = document.ViewBox;
        if (box.Width <= 0 || box.Height <= 0) throw new ContentException("The drawing has no viewBox.");
        // Undoes what fits the drawing into its page.
        if (!Skia.ToSKMatrix(scene.Root.TotalTransform).TryInvert(out var toDrawing)) throw new ContentException("The drawing has no size.");
        var reader = new DrawingReader(toDrawing);
        var items = reader.Items(scene.Root, "", isPainted: false).ToList();
        ContentException.Throw(reader.mistakes);
        // The layer around everything, which drawing programs make and number by themselves, is no part.
        while (items is [DrawnGroup { Notes.Count: 0, IsHidden: false } layer] && char.IsDigit(layer.Name[^1]) && layer.Groups.Any()) items = [.. layer.Items];
        return new Drawing(new Vector2(box.MinX, box.MinY), new Vector2(box.Width, box.Height), new DrawnGroup("", NotesOf(document), false, items) { Line = SvgSource.LineOf(document) });
    }

    /// <param name="isPainted">It belongs to a part that a child paints.</param>
    private IEnumerable<object> Items(SvgSceneNode group, string place, bool isPainted)
    {
        var counts = new Dictionary<string, int>();
        foreach (var node in group.Children)
        {
            var type = node.ElementTypeName.Replace("Svg", "").ToLowerInvariant();
            var number = counts[type] = counts.GetValueOrDefault(type) + 1;
            var name = node.ElementId ?? "";
            var here = $"{place}{(place == "" ? "" : "/")}{(name == "" ? $"{type} {number}" : name)}";
            var (line, notes) = (SvgSource.LineOf(node.Element), NotesOf(node.Element));
            // Artists also group the lines of a part, only to keep them together.
            var isNoPart = name == "" || isPainted && notes.Count == 0 && name != LessonNames.Face;
            // Nobody can show it.
            if (isNoPart && node.IsDisplayNone) continue;
            if (FindMistake(node) is { } mistake) mistakes.Add(new ContentException($"{here}: {mistake}", line));
            else if (node.Kind is SvgSceneNodeKind.Path or SvgSceneNodeKind.Shape) yield return Shape(node, name, here) with { Line = line };
            else if (IsGroup(node, group))
            {
                var items = Items(node, here, isNoPart ? isPainted : notes.ContainsKey("step"));
                if (!isNoPart) yield return new DrawnGroup(name, notes, node.IsDisplayNone, [.. items])
                {
                    Line = line,
                    ToDrawing = Plain(ToDrawing(node)),
                };
                else foreach (var item in items) yield return item;
            }
        }
    }

    /// <summary>Drawing programs wrap groups into others of their own. A symbol is drawn only where it is used.</summary>
    private static bool IsGroup(SvgSceneNode node, SvgSceneNode around) =>
        node.Kind is SvgSceneNodeKind.Group or SvgSceneNodeKind.Use or SvgSceneNodeKind.Anchor or SvgSceneNodeKind.Switch ||
        node.Kind == SvgSceneNodeKind.Fragment && (node.Element is not SvgSymbol || around.Kind == SvgSceneNodeKind.Use);

    private static string? FindMistake(SvgSceneNode node)
    {
        if (node.Kind is SvgSceneNodeKind.Text or SvgSceneNodeKind.Image) return "draw it with plain paths; text and pictures cannot become game data.";
        if (node.ClipPath != null || node.MaskNode != null || node.Filter != null) return "clips, masks and filters cannot become game data.";
        if (node.OpacityValue < 1 && node.Children.Count > 0) return "give the opacity to its shapes, not to the group.";
        if (node.Kind is not (SvgSceneNodeKind.Path or SvgSceneNodeKind.Shape)) return null;
        if (node.HitTestPath is not { IsEmpty: false }) return "the shape has no outline, or one that cannot be read.";
        return new[] { node.Fill, node.Stroke }.Any(p => p is { Shader: not null and not ShimSkiaSharp.ColorShader })
            ? "only plain colours can become game data, no gradients or patterns." : null;
    }

    private DrawnShape Shape(SvgSceneNode node, string name, string place)
    {
        var path = Skia.ToSKPath(node.HitTestPath!)!;
        using var fill = node.Fill == null ? null : Skia.ToSKPaint(node.Fill);
        using var pen = node.Stroke == null ? null : Skia.ToSKPaint(node.Stroke);
        var inked = pen?.GetFillPath(path, FineStrokes);

        var matrix = ToDrawing(node);
        path.Transform(matrix);
        inked?.Transform(matrix);
        var scale = MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        return new DrawnShape(name, place, path, Color(fill, node), Color(pen, node), (pen?.StrokeWidth ?? 0) * scale)
        {
            Inked = inked,
            HasRoundPen = pen is { StrokeJoin: SKStrokeJoin.Round, PathEffect: null } && (pen.StrokeCap == SKStrokeCap.Round || IsClosed(path)),
        };
    }

    private SKMatrix ToDrawing(SvgSceneNode node) => toDrawing.PreConcat(Skia.ToSKMatrix(node.TotalTransform));

    private static Matrix3x2 Plain(SKMatrix matrix) =>
        new(matrix.ScaleX, matrix.SkewY, matrix.SkewX, matrix.ScaleY, matrix.TransX, matrix.TransY);

    private static bool IsClosed(SKPath path) => Curves.Of(path).All(c => c.Count > 1 && c[0] == c[^1]);

    private static SKColor Color(SKPaint? paint, SvgSceneNode node) =>
        paint?.Color.WithAlpha((byte)MathF.Round(paint.Color.Alpha * node.OpacityValue)) ?? SKColors.Transparent;

    private static Dictionary<string, string> NotesOf(SvgElement? element) =>
        element?.CustomAttributes.Where(a => a.Key.StartsWith("data-")).ToDictionary(a => a.Key["data-".Length..], a => a.Value) ?? [];
}
