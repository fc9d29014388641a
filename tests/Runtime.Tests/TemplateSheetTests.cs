namespace Vuro.ToolKit.Painting.Tests;

/// <summary>Templates of the game in their places, as the painting shaders show them.</summary>
public sealed class TemplateSheetTests : DrawingTest
{
    private const int Columns = 7, Rows = 4, Cell = 130;

    /// <summary>From left to right and from above. Those that came to the game later are drawn below the picture's edge.</summary>
    private static readonly string[] OnSheet =
    [
        "cat/cat", "cat/cat-box", "cat/cat-fish", "cat/cat-mouse",
        "caterpillar/caterpillar", "caterpillar/caterpillar-flower", "caterpillar/caterpillar-grape", "caterpillar/caterpillar-spiderweb",
        "dog/dog", "dog/dog-bone", "dog/dog-house", "dog/dog-plate",
        "fish/fish", "fish/fish-bottle", "fish/fish-jellyfish", "fish/fish-shell",
        "hamster/hamster", "hamster/hamster-carrot", "hamster/hamster-peas", "hamster/hamster-watermelon",
        "parrot/parrot", "parrot/parrot-circle", "parrot/parrot-microphone", "parrot/parrot-mirror",
        "turtle/turtle", "turtle/turtle-ballon", "turtle/turtle-radio", "turtle/turtle-skate",
    ];

    private static readonly Vector4 Ink = new(0.13f, 0.14f, 0.24f, 1);

    public TemplateSheetTests() : base(Columns * Cell, Rows * Cell) { }

    [Fact]
    public void Every_figure_can_be_painted()
    {
        DrawAll(static (template, scale) =>
        {
            var material = new Material(PaintableTemplate.TemplateMaterial) { Color = Color.White };
            material.SetTexture("_LayersTex", template.FinalTexture);
            material.SetVector("_FillingColor", new Vector4(1, 0.8f, 0.3f, 1));
            material.SetVector("_Blur", new Vector4(1 / (scale * template.SdfRange * Math.Max(template.FinalRect.Width, template.FinalRect.Height))));
            return material;
        });
        AssertLooksLike("templates");
    }

    /// <summary>One stroke runs to and fro over the lower half of each part and far beyond it.</summary>
    [Fact]
    public void Paint_stays_inside_every_figure()
    {
        var canvases = new List<PaintableCanvas>();
        DrawAll((template, scale) =>
        {
            var canvas = Scribble(template, scale);
            canvases.Add(canvas);
            var material = new Material(PaintableTemplate.PaintingMaterial) { Color = Color.White };
            material.SetTexture("_LayersTex", template.FinalTexture);
            material.SetTexture("_MainTex", canvas.MainLayer);
            material.SetTexture("_FillTex", canvas.FillingTexture);
            material.SetVector("_Blur", new Vector4(1 / (template.SdfRange * Math.Max(canvas.Width, canvas.Height))));
            return material;
        });
        AssertLooksLike("painted-templates");
        foreach (var canvas in canvases) canvas.Dispose();
    }

    private static PaintableCanvas Scribble(PaintableTemplate template, float scale)
    {
        var (rect, size) = (template.FinalRect, template.FinalRect.Size * scale);
        var canvas = new PaintableCanvas((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), 4, Color.White, template, 0.5f, useMainThread: true);
        var tool = new PaintingTool
        {
            Brush = Resources.Load<PaintingBrush>("Painting/Brushes/marker"),
            Style = Resources.Load<PaintingStyle>("Painting/Styles/marker"),
            SizeUnits = PaintingLengthUnits.World,
            BaseSize = 1.5f / scale,
        };
        tool.SetColors(new Color(0.24f, 0.73f, 0.49f));
        var stroke = new PaintingStroke(tool);
        PaintingTrajectory? way = null;
        var (step, side) = (2 / scale, false);
        for (var y = rect.YMin; y <= rect.Center.Y; y += step)
        {
            foreach (var x in side ? new[] { rect.XMin - step, rect.XMax + step } : [rect.XMax + step, rect.XMin - step])
            {
                way = stroke.SimpleUpdate(way, new Vector2(x, y), rect, 1 / 60f, canvas, 3, 0.5f, 0.02f);
                canvas.Paint(way);
            }
            side = !side;
        }
        return canvas;
    }

    /// <param name="show">Gets a template and its size on the sheet.</param>
    private static void DrawAll(Func<PaintableTemplate, float, Material> show)
    {
        var art = Path.Combine(ContentFolder.Path, "Resources/Art");
        var figures = Directory.GetFiles(art, "*.vector", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(art, f)[..^".vector".Length].Replace('\\', '/'))
            .Where(f => Directory.Exists(Path.Combine(art, f))).ToList();
        Assert.Empty(OnSheet.Except(figures));

        foreach (var (index, figure) in OnSheet.Union(figures).Index())
        {
            var picture = Resources.Load<VectorPicture>("Art/" + figure)!;
            var scale = Cell * 0.95f / Math.Max(picture.Sheet.Width, picture.Sheet.Height);
            var middle = new Vector2(index % Columns + 0.5f, Rows - 0.5f - index / Columns) * Cell;
            var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateTranslation(new Vector3(middle - picture.Sheet.Center * scale, 0));
            foreach (var part in picture.Parts.Where(p => p.Notes.ContainsKey("step")).OrderBy(p => p.Layers[0].Depth))
            {
                var template = Resources.Load<PaintableTemplate>($"Art/{figure}/{part.Name}")!;
                var material = show(template, scale);
                material.SetVector("_ContourColor", Ink);
                Graphics.Draw(new DrawCall
                {
                    Material = material, Mesh = template.FinalMesh, Matrix = Matrix4x4.CreateTranslation(new Vector3(part.Pivot, 0)) * place,
                });
            }
        }
    }
}
