namespace Vuro.ToolKit.Painting.Tests;

/// <summary>A screen of 320 x 180 pixels, one unit each, with a manager that paints on discs of radius 60.</summary>
public abstract class PaintingTest : DrawingTest
{
    protected static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);

    protected PaintingTest()
    {
        Camera = new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        Camera.OrthographicSize = 90;
        Camera.Background = Color.White;
        Camera.Transform.Position = new Vector3(0, 0, -100);
        Manager = new SceneObject("manager").AddComponent<PaintableManager>();
    }

    protected Camera Camera { get; }
    protected PaintableManager Manager { get; }

    /// <summary>A disc on the screen, as large on its canvas, that is not saved.</summary>
    protected static PaintableObject MakeDisc(Vector2 place = default)
    {
        var outline = Drawings.Circle("disc-outline", Vector2.Zero, 60);
        var paintable = PaintedPart.Make(Drawings.Template([outline], outline));
        paintable.SaveUserSketch = false;
        paintable.Transform.Position = new Vector3(place, 0);
        return paintable;
    }

    /// <summary>A disc that a bone carries along.</summary>
    protected static (PaintableObject Disc, Transform Bone) MakeBentDisc()
    {
        var flat = MakeDisc();
        var mesh = flat.Template!.FinalMesh!;
        mesh.BoneWeights = [.. Enumerable.Repeat(new BoneWeight { Weight0 = 1 }, mesh.Vertices.Length)];
        mesh.BindPoses = [Matrix4x4.Identity];
        var part = new SceneObject("bent");
        part.SetActive(false);
        var bone = new SceneObject("bone", part.Transform).Transform;
        part.AddComponent<SkinnedMeshRenderer>().Bones = [bone];
        var paintable = part.AddComponent<PaintableObject>();
        (paintable.SaveUserSketch, paintable.Resolution, paintable.Template) = (false, 0.5f, flat.Template);
        part.SetActive(true);
        EngineObject.Destroy(flat.Object);
        return (paintable, bone);
    }

    /// <summary>Adds discs to the manager and waits until all about them is known.</summary>
    protected void Paint(params PaintableObject[] discs)
    {
        foreach (var disc in discs) Manager.Paintables.Add(disc, fadeTime: 0);
        FramesUntil(() => Enumerable.Range(0, discs.Length).All(i => Manager.Paintables.GetCanvas(i)!.Fillings.IsReady));
        Frames(1);
    }

    /// <summary>From a place in the world into the screen.</summary>
    protected static Ray At(float x, float y) => new(new Vector3(x, y, -100), Vector3.UnitZ);

    /// <summary>Draws a line through all places, of which a frame takes some.</summary>
    protected PaintingStroke Draw(PaintingTool tool, int placesInAFrame, params Vector2[] places)
    {
        var stroke = new PaintingStroke(tool) { Ray = At(places[0].X, places[0].Y) };
        Manager.Strokes.Add(stroke);
        foreach (var group in places.Skip(1).Chunk(placesInAFrame))
        {
            foreach (var place in group) stroke.MoveTo(At(place.X, place.Y));
            Frames(1);
        }
        Manager.Strokes.Remove(stroke);
        Frames(1);
        return stroke;
    }

    /// <param name="size">In units of the world.</param>
    protected static PaintingTool Pen(Color color, float size)
    {
        var tool = new PaintingTool { Brush = Resources.Load<PaintingBrush>("Painting/Brushes/marker")!.Copy<PaintingBrush>(), SizeUnits = PaintingLengthUnits.World };
        (tool.Brush.Scale, tool.BaseSize) = (1, size);
        tool.SetColors(color);
        return tool;
    }
}
