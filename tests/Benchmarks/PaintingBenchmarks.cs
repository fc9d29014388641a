using Vuro.ToolKit.Core.Engine.Utilities.Rendering;
using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.Benchmarks;

/// <summary>A head of 600 x 600 pixels, painted in large strokes.</summary>
internal static class PaintingBenchmarks
{
    private const int Size = 600, PartSize = 250, Parts = 100;

    private static readonly byte[] Packed = TemplateGenerator.Generate(TemplateBenchmarks.DrawHead()).PackedData;

    public static void Run()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("vuro-").FullName;
        var paintable = MakePart("head");
        var canvas = new PaintableCanvas(Size, Size, 4, Color.White, paintable, 0.5f, useMainThread: true);
        Paint(canvas);
        MeasureAnalysis(canvas);
        MeasureFile(canvas);
        Measure.Print("painting taken over and saved", _ => paintable.Sketch!.Update(canvas), count: 50);
        canvas.Dispose();
        MeasureLoading();
        MeasureStroke();
        var folder = DataFolder.Path;
        GameLoop.Reset();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>As in the game: a finger goes round the head, and what it paints is shown, measured and heard.</summary>
    private static void MeasureStroke()
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.OrthographicSize = 400;
        camera.Transform.Position = new Vector3(0, 0, -10);
        var manager = new SceneObject("manager").AddComponent<PaintableManager>();
        var paintable = MakePart("stroke");
        paintable.Resolution = 0.5f;
        manager.Paintables.Add(paintable);
        Measure.Print("frame with a canvas at rest", _ => GameLoop.Frame(1 / 60f), gap: 1000 / 60f);
        var stroke = new PaintingStroke(new PaintingTool { BaseSize = 2 });
        TrajectoryTracer.Prepare(manager.Paintables.GetCanvas(0)!, stroke.Tool!);
        manager.Strokes.Add(stroke);
        Measure.Print("frame with a stroke", i =>
        {
            var (sin, cos) = MathF.SinCos(i * 0.05f);
            stroke.MoveTo(new Ray(new Vector3(cos * 300, sin * 250, -5), Vector3.UnitZ));
            GameLoop.Frame(1 / 60f);
        }, gap: 1000 / 60f);
    }

    private static void MeasureAnalysis(PaintableCanvas canvas)
    {
        canvas.Analyzer.PixelsPerFrame = 262144;
        Measure.Print("painting read back at once", _ => canvas.Analyzer.ReadNow(painting: true), count: 50);
        Measure.Print("... in steps, and scored: a step", _ =>
        {
            if (!canvas.Analyzer.IsAnalyzing) canvas.Analyzer.RestartAnalysis(force: true);
            canvas.Analyzer.Update();
            GameLoop.Frame(1 / 60f);
        }, gap: 2);
    }

    private static void MeasureFile(PaintableCanvas canvas)
    {
        canvas.Analyzer.ReadNow(painting: true);
        var (painting, flattened) = (canvas.Analyzer.PaintingBytes.ToArray(), canvas.Analyzer.FlattenedBytes.ToArray());
        var file = Write();
        Measure.Print($"painting packed: {file.Length / 1024} KB", _ => Write());
        Measure.Print("painting read", _ => PaintingFile.Read(file));
        var image = new byte[painting.Length];
        Measure.Print("... and unpacked", _ => PaintingFile.Read(file).Flattened!.Unpack(image));

        byte[] Write() => PaintingFile.Write(4, Size, Size, new Rect(0, 0, 1, 1), Color.White, painting, flattened, [.. canvas.Fillings.Infos]);
    }

    /// <summary>What a scene with many painted parts costs when it is entered.</summary>
    private static void MeasureLoading()
    {
        var paintable = MakePart("model");
        var canvas = new PaintableCanvas(PartSize, PartSize, 4, Color.White, paintable, 0.5f, useMainThread: true);
        Paint(canvas);
        canvas.Analyzer.ReadNow(painting: true);
        paintable.Sketch!.Update(canvas);
        canvas.Dispose();
        UserSketch.Store.Finish();
        var model = File.ReadAllBytes(Path.Combine(DataFolder.Path, UserSketch.SavePathTemporary, "model.painting"));
        string[] files = [.. Enumerable.Range(0, Parts).Select(i => Path.Combine(DataFolder.Path, UserSketch.SavePathFinal, $"part{i}.painting"))];
        foreach (var file in files) SafeFile.Write(file, model);

        var (scene, screen) = (new List<PaintableObject>(), new RenderTexture(1, 1));
        Measure.Print($"{Parts} parts of {PartSize} x {PartSize} read", i =>
        {
            foreach (var file in files) File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch.AddSeconds(i));
            Reload();
        }, count: 20);
        Measure.Print("... shown again by the next scene", _ => Reload(), count: 20);

        void Reload()
        {
            foreach (var part in scene) EngineObject.Destroy(part.Object);
            scene.Clear();
            GameLoop.Frame(1 / 60f);
            for (var i = 0; i < Parts; i++)
            {
                scene.Add(MakePart($"part{i}"));
                Graphics.Copy(scene[i].Sketch!.FlattenedTexture!, screen);
            }
        }
    }

    private static PaintableObject MakePart(string path)
    {
        var part = new SceneObject(path);
        part.SetActive(false);
        part.AddComponent<MeshFilter>();
        part.AddComponent<MeshRenderer>();
        var paintable = part.AddComponent<PaintableObject>();
        paintable.Template = new PaintableTemplate(path, Packed);
        part.SetActive(true);
        return paintable;
    }

    private static void Paint(PaintableCanvas canvas)
    {
        var ink = new Material(Shader.Find("Sprites/Default"));
        canvas.Paint(_ =>
        {
            for (var i = 0; i < 12; i++) GLHelper.DrawQuad(new Rect(0.1f + i * 0.066f, 0.08f, 0.063f, 0.84f), new Color(i / 12f, 0.5f, 0.2f), null, ink, view: Rect.Unit);
        });
    }
}
