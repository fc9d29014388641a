using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.Benchmarks;

internal static class TemplateBenchmarks
{
    public static void Run()
    {
        var drawing = DrawHead();
        var packed = TemplateGenerator.Generate(drawing).PackedData;
        var template = new PaintableTemplate("head", packed);
        Measure.Print("template from a drawing", _ => TemplateGenerator.Generate(drawing), count: 20);
        Measure.Print("template unpacked", _ =>
        {
            var fresh = new PaintableTemplate("head", packed);
            fresh.Unpack();
            EngineObject.Destroy(fresh);
        });
        foreach (var size in new[] { 128, 256, 512 })
            Measure.Print($"template maps {size} x {size}", _ => new TemplatePreprocessor(size, size, 1, template, useMainThread: true));
        Measure.Print("... the main thread's share", _ => new TemplatePreprocessor(512, 512, 1, template, useMainThread: false), gap: 30);
    }

    /// <summary>As large as an animal's head: an outline with two ears, lines in them, and one across.</summary>
    public static PartDrawing DrawHead()
    {
        var outline = new DrawnPath("outline", new Vector2(-330, 0))
            .CurveTo(new(-330, 200), new(-250, 250), new(-220, 330)).CurveTo(new(-200, 380), new(-120, 330), new(-100, 260))
            .CurveTo(new(-50, 280), new(50, 280), new(100, 260)).CurveTo(new(120, 330), new(200, 380), new(220, 330))
            .CurveTo(new(250, 250), new(330, 200), new(330, 0)).CurveTo(new(330, -250), new(-330, -250), new(-330, 0));
        var mask = new DrawnPath("mask", new Vector2(-325, 60)).CurveTo(new(-200, 160), new(-50, 100), new(0, 0))
            .CurveTo(new(50, 100), new(200, 160), new(325, 60));
        return new PartDrawing { Name = "head", Paper = [outline], Lines = [outline, mask, Ear("left", -1), Ear("right", 1)], ContourRadius = 6 };

        static DrawnPath Ear(string name, float side) => new DrawnPath(name, new Vector2(180 * side, 250))
            .CurveTo(new(210 * side, 250), new(230 * side, 320), new(190 * side, 330))
            .CurveTo(new(150 * side, 330), new(150 * side, 250), new(180 * side, 250));
    }
}
