using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

public sealed class PaintingTests : DrawingTest
{
    private static readonly Color32 Blue = new(40, 80, 220);

    private readonly ContourAnalyzisSettings settings;
    private readonly ContourDrawable part;

    public PaintingTests()
    {
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -10);
        (camera.IsOrthographic, camera.OrthographicSize, camera.Background) = (true, Screen.Height / 2f, Color.White);
        _ = InputMT.Instance;
        settings = RoundPart.AddSettings();
        settings.MarkerColor = Blue;
        settings.ZoneFadeDuration = 0.05f;
        part = RoundPart.Add(size: 160);
        Frames(2);
    }

    [Fact]
    public void A_stroke_shows_inside_the_part_and_is_kept_when_it_ends_in_the_same_frame()
    {
        part.DrawingEnabled = true;
        Frames(10);
        Assert.Equal(1, part.FadeAlpha);
        Drag(new Vector2(-70, 0), new Vector2(90, 0));
        Frames(2);
        AssertLooksLike("stroke");

        // Straight off, before anybody could measure it.
        part.DrawingEnabled = false;
        Frames(10);
        AssertLooksLike("kept stroke");
        Assert.False(part.IsLiving);

        TemporarySaves.MakeFinal();
        part.ResetDrawable();
        part.ForceLoadUserPainting();
        Frames(1);
        AssertLooksLike("kept stroke");
        Assert.Empty(Logged);
    }

    private static void Drag(Vector2 from, Vector2 to)
    {
        const int steps = 12;
        Move(from);
        Press(true, from);
        for (var i = 1; i <= steps; i++) Move(Vector2.Lerp(from, to, i / (float)steps));
        Move(to);
        Press(false, to);

        static void Press(bool isDown, Vector2 place)
        {
            Input.Feed(InputEvent.MouseButton(0, isDown, OnScreen(place)));
            Frames(1);
        }

        static void Move(Vector2 place)
        {
            Input.Feed(InputEvent.MouseMove(OnScreen(place)));
            Frames(1);
        }

        static Vector2 OnScreen(Vector2 place) => place + new Vector2(Screen.Width, Screen.Height) / 2;
    }
}
