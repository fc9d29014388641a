using System.Numerics;
using Vuro.Engine;
using Vuro.Engine.Tests;
using Vuro.ToolKit.Core.Engine.Extensions;
namespace Vuro.ToolKit.Painting.Tests;
public class TmpTests : DrawingTest
{
    public TmpTests() : base(440, 440) {}
    [Fact]
    public void Sheet()
    {
        var art = Path.Combine(ContentFolder.Path, "Resources/Art");
        var found = Directory.GetFiles(art, "*.json", SearchOption.AllDirectories).Select(f => Path.GetRelativePath(art, f)[..^5]).Where(f => f.Count(c => c == '/') == 2).Order().ToList();
        var target = new RenderTexture(1500, 900);
        target.Clear(new Color(0.3f, 0.8f, 0.3f));
        var n = 0;
        foreach (var f in found.Where(f => System.Text.RegularExpressions.Regex.IsMatch(f, Environment.GetEnvironmentVariable("PARTS") ?? "radio|turtle")))
        {
            var template = Resources.Load<PaintableTemplate>("Art/" + f);
            if (template == null || template.FinalTexture == null) continue;
            var scale = 290 / Math.Max(template.FinalRect.Width, template.FinalRect.Height);
            var material = new Material(PaintableTemplate.TemplateMaterial) { Color = Color.White };
            material.SetTexture("_LayersTex", template.FinalTexture);
            material.SetVector("_Blur", new Vector4(1 / (290 * template.SdfRange)));
            var middle = new Vector2(n % 5 * 300 + 150, n / 5 * 300 + 150);
            Graphics.Draw(new DrawCall { Target = target, Material = material, Mesh = template.FinalMesh, Matrix = Matrix4x4.CreateTranslation(new Vector3(-template.FinalRect.Center, 0)) * Matrix4x4.CreateScale(scale) * Matrix4x4.CreateTranslation(new Vector3(middle, 0)) });
            Console.Error.WriteLine($"{n} {f}");
            if (++n == 15) break;
        }
        Save("/tmp/sheet.png", Read(target));
    }

    [Fact]
    public void Look()
    {
        var manager = PaintedPart.MakeManager();
        var part = PaintedPart.Make(Drawings.Template([Drawings.Disc], Drawings.Disc, Drawings.Circle("eye", new Vector2(30, 20), 25)));
        (manager.MainCamera!.Clear, manager.MainCamera.Background) = (CameraClear.Color, new Color(0.3f, 0.8f, 0.3f));
        manager.Paintables.Add(part);
        var tool = new PaintingTool { BaseSize = 1 };
        tool.SetColors(new Color(0.2f, 0.2f, 0.8f));
        var random = new Random(1);
        var stroke = new PaintingStroke(tool);
        manager.Strokes.Add(stroke);
        for (var i = 0; i <= 200; i++)
        {
            var a = i / 200f * MathF.Tau;
            var r = 100 + 6 * MathF.Sin(a * 5);
            stroke.Ray = new Ray(new Vector3(MathF.Cos(a) * r, MathF.Sin(a) * r, -1), Vector3.UnitZ);
            Frames(1);
        }
        manager.Strokes.Remove(stroke);
        manager.Strokes.Add(stroke);
        for (var i = 0; i <= 100; i++)
        {
            var a = i / 100f * MathF.Tau;
            var r = 25 + 2 * MathF.Sin(a * 3);
            stroke.Ray = new Ray(new Vector3(30 + MathF.Cos(a) * r, 20 + MathF.Sin(a) * r, -1), Vector3.UnitZ);
            Frames(1);
        }
        manager.Strokes.Remove(stroke);
        FramesUntil(() => !manager.Paintables.GetCanvas(0)!.Analyzer.IsAnalyzing);
        Console.WriteLine(manager.Paintables.GetCanvas(0)!.Analyzer.AverageCompleteness);
        Save("/tmp/look-screen.png", Read());
        manager.Paintables.Remove(0);
        FramesUntil(() => part.Sketch!.IsPainted);
        Frames(2);
        Save("/tmp/look-after.png", Read());
        foreach (var info in part.Sketch!.FillingInfos!) Console.WriteLine(info.Shape!.Count);
    }
    private static void Save(string f, Texture2D t) => File.WriteAllBytes(f, PictureFile.Write(t));
}
