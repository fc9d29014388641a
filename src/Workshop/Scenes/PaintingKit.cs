using System.Numerics;
using Vuro.ToolKit.Painting;

namespace Workshop;

/// <summary>What it takes to paint outside of a lesson.</summary>
public static class PaintingKit
{
    private const float PartWidth = 400, Gap = 20;

    private static float Third => Math.Max(Screen.Width, Screen.Height) / 3f;

    /// <summary>The middle of a third of the screen, with pixels as its unit.</summary>
    /// <param name="side">-1 is the left third, 0 the middle, 1 the right one. In an upright window they lie below each other.</param>
    public static Transform AddPlace(string name, int side)
    {
        var camera = WorkshopStage.MainCamera;
        var pixel = 2 * camera.OrthographicSize / Screen.Height;
        var place = new SceneObject(name).Transform;
        place.LocalScale = new Vector3(pixel, pixel, 1);
        place.LocalPosition = side * Third * pixel * (Screen.Width < Screen.Height ? -Vector3.UnitY : Vector3.UnitX);
        return place;
    }

    /// <summary>The hamster's head, white, in the middle of a place. What is painted on it is never saved.</summary>
    /// <typeparam name="T">What shows it: a mesh, or a sprite.</typeparam>
    public static PaintableObject AddPart<T>(Transform place) where T : Renderer, new()
    {
        var part = new SceneObject("Part", place);
        part.SetActive(false);
        part.AddComponent<MeshFilter>();
        part.AddComponent<T>();
        var paintable = part.AddComponent<PaintableObject>();
        // As fine as in the game: about a pixel of the canvas for one of the screen.
        paintable.Resolution = 0.5f;
        (paintable.SaveUserSketch, paintable.Template) = (false, Resources.Load<PaintableTemplate>("Art/hamster/hamster/head"));
        var rect = paintable.Template!.FinalRect;
        var scale = MathF.Min(PartWidth, Third - Gap) / rect.Width;
        part.Transform.LocalScale = new Vector3(scale, scale, 1);
        part.Transform.LocalPosition = new Vector3(-rect.Center * scale, 0);
        part.SetActive(true);
        return paintable;
    }

    /// <param name="name">Of its brush, style and dynamics: "marker" or "pencil".</param>
    public static PaintingTool MakeTool(string name, Color color)
    {
        var tool = new PaintingTool
        {
            Brush = Resources.Load<PaintingBrush>("Painting/Brushes/" + name),
            Style = Resources.Load<PaintingStyle>("Painting/Styles/" + name),
            Dynamics = Resources.Load<PaintingDynamics>("Painting/Dynamics/" + name),
            BaseSize = 1,
        };
        tool.SetColors(color);
        return tool;
    }
}
