using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.Painting.Tests;

/// <summary>A disc to paint on, for tests.</summary>
internal static class PaintedPart
{
    private static readonly Material Ink = new(Shader.Find("Sprites/Default"));

    public static PaintableObject Make(PaintableTemplate template)
    {
        var part = new SceneObject("part");
        part.SetActive(false);
        part.AddComponent<MeshFilter>();
        part.AddComponent<MeshRenderer>();
        var paintable = part.AddComponent<PaintableObject>();
        paintable.Template = template;
        paintable.Resolution = 0.5f;
        part.SetActive(true);
        return paintable;
    }

    /// <summary>A manager with a camera that sees 200 x 200 units.</summary>
    public static PaintableManager MakeManager()
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.OrthographicSize = 110;
        camera.Transform.Position = new Vector3(0, 0, -10);
        return new SceneObject("manager").AddComponent<PaintableManager>();
    }

    /// <summary>Covers a part of the canvas, in 0..1, with one colour.</summary>
    public static void Paint(PaintableCanvas canvas, Rect rect, Color color) =>
        canvas.Paint(_ => GLHelper.DrawQuad(rect, color, null, Ink, view: Rect.Unit));
}
