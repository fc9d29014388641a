/*
 * Measures the older drawing engine at two resolutions: cutting the shapes, an idle canvas,
 * strokes of marker and eraser in three widths, and measuring and saving the painting. The camera,
 * the path of the stroke and the frame come from StrokeBenchmarks, so the figures can be set
 * beside its own. Strokes arrive as fed mouse events, and everything saved goes to a temporary
 * folder.
 */
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.LegacyInput;

namespace Vuro.Benchmarks;

/// <summary>The same head and the same strokes as <see cref="StrokeBenchmarks"/>, painted with the older drawing engine.</summary>
internal static class ContourBenchmarks
{
    public static void Run()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("vuro-").FullName;
        StrokeBenchmarks.AddCamera();
        _ = InputMT.Instance;
        var settings = new SceneObject("settings").AddComponent<ContourAnalyzisSettings>();
        settings.FillingAndDrawingMaterial = new Material(Shader.Find("Contour/FillingAndDrawing"));
        settings.DrawingZoneMaterial = new Material(Shader.Find("Contour/DrawingZone"));
        settings.DrawingZoneMaterial.SetVector("_ColorB", new Vector4(0, 0, 0, 1));
        settings.MarkerColor = new Color32(255, 111, 97);
        settings.ZoneFadeDuration = 0;
        foreach (var resolution in new[] { 1, 2 })
        {
            settings.SpatialResolutionMin = resolution;
            var head = MakeHead();
            // Lets the new head settle, so that its start is not in the figures and its texture
            // size can be read.
            for (var i = 0; i < 60; i++) StrokeBenchmarks.Frame();
            var size = head.PaintingTextureSize;
            var (info, lines) = (head.deriv_info!, settings.DrawingZoneMaterial);
            Measure.Print($"shapes cut, {size.X} x {size.Y}", _ => TemplateBake.Run(size, info.DstMat!.MainTexture!, info.MaskDFSize, lines, 128), count: 20);
            Measure.Print("untouched canvas", static _ => StrokeBenchmarks.Frame());
            foreach (var isEraser in new[] { false, true })
                foreach (var width in new[] { 20, 60, 180 })
                {
                    settings.MarkerIsEraser = isEraser;
                    // The scale is half the width: 60 px gives 30.
                    settings.MarkerScale = settings.EraserScale = width / 2f;
                    Measure.Print($"{(isEraser ? "eraser" : "marker")} {width} px", static i => Stroke(i));
                }
            settings.MarkerIsEraser = false;
            // Stroke presses the button and leaves it down, so it is let go here before the
            // painting is saved.
            Press(false);
            // MySave returns before the processing is done. This round times the handing over
            // alone, with a gap for the work behind it; the next one waits until
            // ProcessingFinished.
            Measure.Print("painting handed to be measured", _ => head.MySave(), count: 20, gap: 50);
            Measure.Print("... and measured", _ =>
            {
                head.MySave();
                while (!head.ProcessingFinished) Thread.Yield();
            }, count: 20);
            StrokeBenchmarks.Frame();
            head.UpdatePaintingTexture();
            Measure.Print("... and kept", _ => head.SaveUserPainting(), count: 20);
            EngineObject.Destroy(head.Object);
        }
        // Taken before the reset, so that the deletion does not depend on what the path is
        // afterwards.
        var folder = DataFolder.Path;
        GameLoop.Reset();
        Directory.Delete(folder, recursive: true);
    }

    private static void Stroke(int frame)
    {
        var place = StrokeBenchmarks.At(frame).Origin;
        // The stroke's places count from the middle of the screen and the mouse's from a corner:
        // on a screen 1280 wide, 0 becomes 640. The move comes before the press, so that the
        // stroke begins at its own place.
        Input.Feed(InputEvent.MouseMove(new Vector2(place.X + Screen.Width / 2f, place.Y + Screen.Height / 2f)));
        if (frame == 0) Press(true);
        StrokeBenchmarks.Frame();
    }

    private static void Press(bool isDown) => Input.Feed(InputEvent.MouseButton(0, isDown, Input.MousePosition));

    private static ContourDrawable MakeHead()
    {
        var template = Resources.Load<PaintableTemplate>("Art/hamster/hamster/head")!;
        var record = TemplateRecords.Make(template, new Material(Shader.Find("Contour/DrawingZone")));
        var part = new SceneObject("head");
        part.AddComponent<MeshFilter>().SharedMesh = record.DstMesh;
        part.AddComponent<MeshRenderer>().SharedMaterial = record.DstMat;
        StrokeBenchmarks.Place(part, template.FinalRect);
        var head = part.AddComponent<ContourDrawable>();
        head.deriv_info = record;
        head.DrawingEnabled = true;
        head.IgnoreContourRadius = true;
        return head;
    }
}
