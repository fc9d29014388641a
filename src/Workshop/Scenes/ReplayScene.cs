/*
 * Puts together two places, a part to paint on in the first, and the desk that paints it again at
 * the second. Build hands everything to ReplayDesk, whose Start calls Begin; that needs Part and
 * Manager, so they are set here at once. From then on the desk does the work, and the bar's
 * buttons only call its methods.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.Painting;

namespace Workshop;

/// <summary>A part to paint on. Beside it the same is painted again, quickly and without the pauses.</summary>
public static class ReplayScene
{
    private const float PencilScale = 0.8f, PencilSlope = -52, StarScale = 0.8f;

    /// <summary>In front of all that is painted.</summary>
    private const int Queue = 4500;

    /// <summary>
    /// The desk spreads them evenly: star i runs i/9 of the line ahead, so star 3 is a third of it
    /// in front of star 0.
    /// </summary>
    private const int Stars = 9;

    private static readonly Color Yellow = new(1, 0.78f, 0.23f);
    private static readonly Color Blue = new(0.18f, 0.5f, 0.88f);
    private static readonly Color[] Colors = [new(0.93f, 0.26f, 0.25f), new(1, 0.58f, 0.2f), new(0.24f, 0.73f, 0.49f), Blue];

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        var (place, other) = (PaintingKit.AddPlace("Painted", -1), PaintingKit.AddPlace("Painted again", 1));
        var desk = new SceneObject("Desk").AddComponent<ReplayDesk>();
        desk.Part = PaintingKit.AddPart<SpriteRenderer>(place);
        desk.Way = other.Position - place.Position;
        desk.Manager = new SceneObject("Manager").AddComponent<PaintableManager>();
        desk.Manager.GuideMaterial = new Material(Shader.Find("Vuro.ToolKit.Painting/ContourGuide")) { Color = Blue };
        // The desk picks one by its count of strokes modulo four, so the fifth line has the first
        // colour again. A new sheet does not restart that count.
        desk.Pencils = [.. Colors.Select(color => new ReplayPencil(PaintingKit.MakeTool("pencil", color), AddPencil(desk.Transform, color)))];
        desk.Stars = [.. Enumerable.Range(0, Stars).Select(_ => Add("spark-star", desk.Transform, StarScale, Yellow).Transform)];

        var bar = ToolBar.Add(interfaceCamera);
        bar.AddButton("New sheet", Key.Space).OnClick.Add(desk.Begin);
        bar.AddButton("Mirror", Key.Right).OnClick.Add(desk.Mirror);
        bar.AddButton("Guide", Key.Up).OnClick.Add(desk.SwitchGuide);
        bar.AddButton("Trace", Key.Down).OnClick.Add(desk.Trace);
        bar.AddLabel(420).Text = "Paint on the first; each line has another colour.";
    }

    /// <summary>Its tip is its place.</summary>
    private static SceneObject AddPencil(Transform parent, Color color)
    {
        var pencil = new SceneObject("Pencil", parent);
        var drawing = Add("pencil", pencil.Transform, PencilScale, color).Transform;
        var sheet = WindowLayout.Load("pencil").Sheet;
        // Brings the middle of the sheet's left edge, the tip, onto the parent's origin, so that
        // the slope turns the pencil about its tip. The offset shrinks with the drawing: an XMin
        // of -100 gives 80.
        drawing.LocalPosition = new Vector3(-sheet.XMin, -sheet.Center.Y, 0) * drawing.LocalScale;
        pencil.Transform.EulerAngles = new Vector3(0, 0, PencilSlope);
        pencil.SetActive(false);
        return pencil;
    }

    private static SceneObject Add(string drawing, Transform parent, float scale, Color color)
    {
        var target = WindowLayout.Build(drawing, parent, drawing, 0, 0, 0, scale);
        foreach (var renderer in target.GetComponentsInChildren<Renderer>()) renderer.Material!.RenderQueue = Queue;
        // A drawing without a tinted part takes the colour as a whole.
        var tinted = target.Transform.FindBelow(VectorPicture.TintedPart) ?? target.Transform;
        foreach (var renderer in tinted.Object.GetComponentsInChildren<Renderer>()) renderer.Material!.Color = color;
        return target;
    }
}
