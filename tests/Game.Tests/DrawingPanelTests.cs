using Mode = Game.ChooseModePresenter.Mode;

namespace Game.Tests;

/// <summary>The right edge of the drawing screen, with real drawings and a real mouse.</summary>
public sealed class DrawingPanelTests : DrawingTest
{
    private readonly Transform sheet;

    public DrawingPanelTests() : base(640, 360)
    {
        var camera = new SceneObject("UI Camera").AddComponent<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -1000);
        (camera.OrthographicSize, camera.Far, camera.Clear, camera.Background) = (682, 3000, CameraClear.Color, Color.White);
        var canvas = new SceneObject("Canvas").AddComponent<Canvas>();
        canvas.Object.AddComponent<RectTransform>();
        canvas.Camera = camera;
        new SceneObject("Events").AddComponent<EventSystem>();
        sheet = WindowLayout.AddSheet("Right", canvas.Transform, 1).Transform;
    }

    /// <param name="x">As the layout counts, in a window of 1280 x 720 from the upper left.</param>
    private static void Tap(float x, float y)
    {
        var place = new Vector2(x, 720 - y) / 2;
        Input.Feed(InputEvent.MouseButton(0, true, place));
        Input.Feed(InputEvent.MouseButton(0, false, place));
        Frames(2);
    }

    [Fact]
    public void A_tap_on_a_pencil_takes_its_colour_and_moves_it_out()
    {
        var chosen = new List<string>();
        DrawingTool[] all = [.. new[] { Mode.Sticker, Mode.Pencil, Mode.Marker, Mode.Filling, Mode.Eraser }.Select(m => DrawingTool.All.Single(t => t.Mode == m))];
        var palette = DrawingPanels.AddColors(sheet, all[1]);
        var tools = DrawingPanels.AddTools(sheet, all);
        palette.OnColorSelected += (_, e) => chosen.Add(e.Gradient != null ? "rainbow" : e.Color.Name.ToString());
        tools.OnModeChanged += (_, e) => chosen.Add(e.Mode.ToString());
        palette.InitPalette(new Gradient(), [new(ColorName.Black, new Color32(43, 45, 72)), new(ColorName.Blue, new Color32(47, 127, 224)), new(ColorName.Red, new Color32(239, 68, 68))]);
        palette.Object.SetActive(true);
        palette.ShowPalette();
        tools.Init(Mode.Pencil | Mode.Marker | Mode.Eraser);
        Frames(60);
        Tap(1060, 42 + 2 * 63.4f);
        Tap(1220, 66 + 117.5f);
        Frames(120);
        Assert.Equal(["Pencil", "rainbow", "Blue", "Marker"], chosen);
        Assert.Empty(Logged);
        AssertLooksLike("drawing-panels");
    }

    [Theory]
    [InlineData(Palette.PanelType.Sticker, 1034, 64 + 98 * 3, BrushType.StickerDiamond)]
    [InlineData(Palette.PanelType.Pattern, 1060, 60 + 100 * 6, BrushType.PatternWave)]
    public void Each_brush_has_its_place(Palette.PanelType type, float x, float y, BrushType expected)
    {
        var palette = type == Palette.PanelType.Sticker ? DrawingPanels.AddStickers(sheet) : DrawingPanels.AddPatterns(sheet);
        var chosen = BrushType.None;
        palette.OnBrushChanged += (_, e) => chosen = e.BrushType;
        palette.InitPalette();
        palette.Object.SetActive(true);
        palette.ShowPalette();
        Frames(40);
        Tap(x, y);
        Assert.Equal(expected, chosen);
    }

    [Fact]
    public void An_arrow_acts_when_it_is_let_go_unless_it_is_passive()
    {
        var arrow = StepArrows.AddNext(sheet);
        var clicks = 0;
        arrow.OnClick.Add(() => clicks++);
        Frames(1);
        Tap(854, 622);
        Assert.Equal(1, clicks);
        arrow.Enabled = false;
        Frames(60);
        Tap(854, 622);
        Assert.Equal(1, clicks);
    }
}
