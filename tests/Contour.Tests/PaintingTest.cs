using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

/// <summary>For tests in which a child paints: a camera that shows a unit as a pixel, the settings, and a pointer.</summary>
public abstract class PaintingTest : DrawingTest
{
    protected static readonly Color32 Blue = new(40, 80, 220);

    protected readonly ContourAnalyzisSettings Settings;

    protected PaintingTest()
    {
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -10);
        (camera.IsOrthographic, camera.OrthographicSize, camera.Background) = (true, Screen.Height / 2f, new Color(1, 0.9f, 0.7f));
        _ = InputMT.Instance;
        Settings = RoundPart.AddSettings();
        (Settings.MarkerColor, Settings.ZoneFadeDuration, Settings.MarkerTau) = (Blue, 0.05f, 0);
    }

    /// <summary>A stroke between two places, counted from the middle of the screen.</summary>
    protected static void Drag(Vector2 from, Vector2 to, int button = 0, int steps = 12)
    {
        DragAndHold(from, to, button, steps);
        Press(false, to, button);
    }

    /// <summary>As <see cref="Drag"/>, without letting go.</summary>
    protected static void DragAndHold(Vector2 from, Vector2 to, int button = 0, int steps = 12)
    {
        Move(from);
        Press(true, from, button);
        for (var i = 1; i <= steps; i++) Move(Vector2.Lerp(from, to, i / (float)steps));
    }

    /// <summary>A stroke so quick that the pointer is only seen at its ends.</summary>
    protected static void Flick(Vector2 from, Vector2 to) => Drag(from, to, steps: 1);

    /// <summary>Strokes close to each other over a whole square.</summary>
    protected static void Fill(float size, int button = 0)
    {
        for (var y = -size / 2; y <= size / 2; y += 8) Drag(new Vector2(-size / 2, y), new Vector2(size / 2, y), button, steps: 4);
    }

    protected static void Press(bool isDown, Vector2 place, int button = 0)
    {
        Input.Feed(InputEvent.MouseButton(button, isDown, OnScreen(place)));
        Frames(1);
    }

    private static void Move(Vector2 place)
    {
        Input.Feed(InputEvent.MouseMove(OnScreen(place)));
        Frames(1);
    }

    private static Vector2 OnScreen(Vector2 place) => place + new Vector2(Screen.Width, Screen.Height) / 2;
}
