namespace Vuro.Benchmarks;

/// <summary>Painting as in the game: a large part nearly as high as the screen, and whole frames with everything that follows a stroke.</summary>
internal static class StrokeBenchmarks
{
    private const float Second = 60;

    private static readonly Texture2D Pixel = new(1, 1);

    public static void Run()
    {
        AddCamera();
        var manager = new SceneObject("manager").AddComponent<PaintableManager>();
        manager.Paintables.Add(MakeHead(), 0, clearCanvas: true);
        for (var i = 0; i < 60; i++) GameLoop.Frame(1 / Second);
        Measure.Print("a canvas that nobody touches", static _ => Frame());
        foreach (var name in new[] { "marker", "pencil", "eraser" })
            foreach (var (points, scale) in new[] { (2, 1f), (16, 1f), (16, 3f) })
                MeasureStroke(manager, name, points, scale);
        GameLoop.Reset();
    }

    public static void AddCamera()
    {
        var camera = new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.OrthographicSize = 360;
        camera.Background = Color.White;
        camera.Transform.Position = new Vector3(0, 0, -100);
        camera.Object.AddComponent<AudioListener>();
    }

    /// <summary>Puts a drawn part into the middle, nearly as high as the screen.</summary>
    public static void Place(SceneObject part, Rect rect)
    {
        var scale = 680 / rect.Height;
        part.Transform.LocalScale = new Vector3(scale);
        part.Transform.Position = new Vector3(-rect.Center * scale, 0);
    }

    /// <summary>Until the picture is really there.</summary>
    public static void Frame()
    {
        GameLoop.Frame(1 / Second);
        Graphics.ReadPixels(null, new Rect(0, 0, 1, 1), Pixel);
    }

    /// <summary>Round and round, 100 pixels in a frame, which is faster than a hand.</summary>
    private static void MeasureStroke(PaintableManager manager, string name, int points, float scale)
    {
        var stroke = new PaintingStroke(new PaintingTool
        {
            Brush = Resources.Load<PaintingBrush>("Painting/Brushes/" + name),
            Style = Resources.Load<PaintingStyle>("Painting/Styles/" + name),
            Dynamics = Resources.Load<PaintingDynamics>("Painting/Dynamics/" + name),
            BaseSize = scale,
        }) { Ray = At(0) };
        manager.Strokes.Add(stroke);
        Measure.Print($"{name} {manager.Paintables.MeanContourThickness * stroke.ToolSize:0} px, {points} points", i =>
        {
            for (var point = 1; point <= points; point++) stroke.MoveTo(At(i + (float)point / points));
            Frame();
        });
        manager.Strokes.Remove(stroke);
    }

    public static Ray At(float frame)
    {
        var (sin, cos) = MathF.SinCos(frame * 0.5f);
        return new Ray(new Vector3(cos * 200 + MathF.Sin(frame * 0.03f) * 100, sin * 200, -100), Vector3.UnitZ);
    }

    private static PaintableObject MakeHead()
    {
        var part = new SceneObject("head");
        part.SetActive(false);
        part.AddComponent<MeshFilter>();
        part.AddComponent<MeshRenderer>();
        var head = part.AddComponent<PaintableObject>();
        (head.SaveUserSketch, head.Resolution) = (false, 0.5f);
        head.Template = Resources.Load<PaintableTemplate>("Art/hamster/hamster/head");
        Place(part, head.Template!.FinalRect);
        part.SetActive(true);
        return head;
    }
}
