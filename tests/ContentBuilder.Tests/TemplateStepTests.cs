using System.Numerics;
using System.Text;
using Vuro.Engine;
using Vuro.Engine.Tests;
using Vuro.ToolKit.Painting;

namespace Vuro.ContentBuilder.Tests;

public sealed class TemplateStepTests : DrawingTest
{
    private const string Pen = "fill='none' stroke='#000' stroke-width='8'";

    public TemplateStepTests() : base(910, 520) { }

    private static List<BuiltFile> Build(string svg) =>
        [.. new TemplateStep().Build(new SourceFile("art/toy/toy-ball.svg",
            Encoding.UTF8.GetBytes($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 200 200'>{svg}</svg>")))];

    [Fact]
    public void Parts_of_a_lesson_step_become_templates_around_their_pivot()
    {
        var built = Build($"""
            <g id="ball" data-pivot="100,150" data-step="1" transform="scale(2)">
              <path id="ball-paper" d="M20 20H80V80H20Z"/><path id="ball-outline" {Pen} d="M20 20H80V80H20Z"/><path id="stripe-outline" {Pen} d="M50 20V80"/>
            </g>
            <g id="face" data-on="ball"><circle cx="50" cy="50" r="20"/></g>
            """);
        var file = Assert.Single(built);
        Assert.Equal("Resources/Art/toy/toy-ball/ball.json", file.Path);

        var template = new PaintableTemplate();
        JsonRecords.ReadInto(template, Encoding.UTF8.GetString(file.Bytes));
        Assert.True(template.TryLoad());
        Assert.Equal("toy-ball/ball", template.SavePath);
        Assert.Equal(8, template.ContourRadius, 0.01);
        Assert.Equal(new Vector2(0, 50), template.FinalRect.Center, (a, b) => Vector2.Distance(a, b) < 0.1f);
        // Filling areas to the left and to the right of the stripe.
        Assert.Equal([true, false, true], new[] { 0.3f, 0.5f, 0.7f }.Select(x => template.ReadSdf(new Vector2(x, 0.5f), clamp: true).R > 0.5f));
    }

    [Theory]
    [InlineData("<g id='a' data-pivot='0,0' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/></g>", "toy-ball/a: has no line to trace")]
    [InlineData("<g id='a' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/></g>", "a: a part to be painted needs its data-pivot")]
    [InlineData("<g id='a' data-pivot='0,0' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/><path id='a-outline' stroke='#000' stroke-width='8' d='M20 20H80'/><path id='b-outline' stroke='#000' stroke-width='4' d='M20 20H80'/></g>", "a: all its outlines have to be equally thick")]
    public void A_part_that_cannot_be_painted_is_named(string svg, string message) =>
        Assert.StartsWith(message, Assert.Throws<ContentException>(() => Build(svg)).Message);

    /// <summary>All templates of the game in their places, as the painting shaders show them before anybody has painted.</summary>
    [Fact]
    public void Every_figure_can_be_painted()
    {
        const int columns = 7, cell = 130;
        var art = Path.Combine(ContentFolder.Path, "Resources/Art");
        var figures = Directory.GetFiles(art, "*.vector", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(art, f)[..^".vector".Length].Replace('\\', '/'))
            .Where(f => Directory.Exists(Path.Combine(art, f))).Order(StringComparer.Ordinal).ToList();
        Assert.Equal(28, figures.Count);

        foreach (var (index, figure) in figures.Index())
        {
            var picture = Resources.Load<VectorPicture>("Art/" + figure)!;
            var scale = cell * 0.95f / Math.Max(picture.Sheet.Width, picture.Sheet.Height);
            var middle = new Vector2(index % columns + 0.5f, 3.5f - index / columns) * cell;
            var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateTranslation(new Vector3(middle - picture.Sheet.Center * scale, 0));
            foreach (var part in picture.Parts.Where(p => p.Notes.ContainsKey("step")).OrderBy(p => p.Layers[0].Depth))
            {
                var template = Resources.Load<PaintableTemplate>($"Art/{figure}/{part.Name}")!;
                var material = new Material(PaintableTemplate.TemplateMaterial) { Color = Color.White };
                material.SetTexture("_LayersTex", template.FinalTexture);
                material.SetVector("_ContourColor", new Vector4(0.13f, 0.14f, 0.24f, 1));
                material.SetVector("_FillingColor", new Vector4(1, 0.8f, 0.3f, 1));
                material.SetVector("_Blur", new Vector4(1 / (scale * template.SdfRange * Math.Max(template.FinalRect.Width, template.FinalRect.Height))));
                Graphics.Draw(new DrawCall
                {
                    Material = material, Mesh = template.FinalMesh, Matrix = Matrix4x4.CreateTranslation(new Vector3(part.Pivot, 0)) * place,
                });
            }
        }
        AssertLooksLike("templates");
    }
}
