using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game.Tests;

/// <summary>For tests that play a child in the hamster's lesson. Places are those of a window of 1280 x 720.</summary>
public abstract class LessonTest : DrawingTest
{
    protected static readonly Vector2 Home = new(92, 90), Previous = new(98, 626), Next = new(854, 622);
    protected static readonly Vector2 Stickers = Tool(0), Pencils = Tool(1), Markers = Tool(2), Fillings = Tool(3), Patterns = Tool(4), Eraser = Tool(5);

    private readonly bool showsFrames;

    protected LessonTest(bool showsFrames) : base(640, 360, showsFrames)
    {
        this.showsFrames = showsFrames;
        Begin();
    }

    protected bool IsPlaying { get; private set; }

    protected static PaintController Paint => PaintController.Instance!;

    protected static string Painted => string.Join(' ', Paint.Manager.Paintables.Select(p => p.Transform.Parent!.Object.Name).Order());

    protected static Vector2 Tool(int index) => new(1220, 66 + 117.5f * index);

    protected static Vector2 ColorRow(int index) => new(1060, 42 + 63.4f * index);

    private void Begin()
    {
        ToolKitInstaller.Start();
        UserSketch.PromoteTemporarySaves();
        Scenes.Define(0, "Draw", () => DrawTestScene.Build(CharacterType.Hamster));
        Scenes.Load(0);
        Frames(1);
        Scenes.All<DrawModule>().Single().StartPlay += _ => IsPlaying = true;
        WaitFor("head");
    }

    /// <summary>Ends the program as a closed window does, and starts it anew.</summary>
    protected void Restart(bool isKilled = false)
    {
        var folder = DataFolder.Path;
        if (!isKilled) GameLoop.Quit();
        GameLoop.Reset();
        DataFolder.Path = folder;
        if (showsFrames) Window.JoinGameLoop();
        Begin();
    }

    protected static void WaitFor(string parts) => Until(() => Painted == parts && Paint is { CanPaint: true, IsFading: false });

    /// <summary>In long frames, which go by faster.</summary>
    protected static void Until(Func<bool> isDone) => FramesUntil(isDone, 0.05f);

    protected static void Drag(Vector2 from, Vector2 to)
    {
        Press(from, true);
        for (var i = 1; i <= 10; i++)
        {
            Input.Feed(InputEvent.MouseMove(OnScreen(Vector2.Lerp(from, to, i / 10f))));
            Frames(1);
        }
        Press(to, false);
        Frames(2);
    }

    protected static void Choose(Vector2 tool, Vector2? brush = null)
    {
        Tap(tool);
        Frames(40);
        if (brush is { } place) Tap(place);
        Frames(4);
    }

    protected static void FillAll()
    {
        foreach (var part in Paint.Manager.Paintables.ToList())
            Tap(InWindow(Paint.Camera!.WorldToScreen(part.GetRenderer()!.Bounds.Center)));
    }

    protected void AssertNothingWentWrong() => Assert.DoesNotContain(Logged, l => l.Level >= EngineLogLevel.Error);
}
