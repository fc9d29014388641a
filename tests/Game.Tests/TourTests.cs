using static Game.NavigatorModule.NavigatorModuleType;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;
using Mode = Game.ChooseModePresenter.Mode;

namespace Game.Tests;

/// <summary>
/// A child with an afternoon's time: each animal and each of its items is chosen at home, painted and played with. The tour of
/// all animals runs only when asked for (<c>dotnet run --project tests/Game.Tests -- -explicit only</c>); what the child sees
/// lies in artifacts/pictures/tour afterwards, a sheet for each figure.
/// </summary>
public sealed class TourTests : DrawingTest
{
    private const float Step = 1 / 30f;

    private static readonly Vector2 Home = new(92, 90), Easel = new(640, 300), Next = new(854, 622);

    private readonly ContactSheet sheet = new();
    private int tool;

    public TourTests() : base(1280, 720, showsFrames: false)
    {
        Host.Random = new Random(1);
        ToolKitInstaller.Start();
        GameScenes.Define();
    }

    private static PaintController Paint => PaintController.Instance!;

    private static NavigatorModule.NavigatorModuleType? Shown =>
        Scenes.All<NavigatorModule>().SingleOrDefault(m => m.Object.IsActiveInHierarchy)?.ModuleType;

    private static CharacterBehaviour Animal => Scenes.All<CharacterBehaviour>().Single(c => c.Object.IsActiveInHierarchy);

    private static void Pass(float seconds) => Frames((int)MathF.Ceiling(seconds / Step), Step);

    private static void WaitFor(string what, Func<bool> isThere)
    {
        // The measuring of paint goes on beside the frames.
        for (var i = 0; i < 1500 && !isThere(); i++)
        {
            Frames(1, Step);
            Thread.Sleep(1);
        }
        Assert.True(isThere(), what + " never came.");
    }

    private static void Press(Vector2 place, bool isDown)
    {
        var point = new Vector2(place.X, 720 - place.Y);
        Input.Feed(InputEvent.MouseMove(point));
        Input.Feed(InputEvent.MouseButton(0, isDown, point));
        Frames(2, Step);
    }

    private static void Tap(Vector2 place)
    {
        Press(place, true);
        Press(place, false);
    }

    public static TheoryData<CharacterType> Animals => [.. Enum.GetValues<CharacterType>().Where(t => t != CharacterType.Null && !t.ToString().Contains('_'))];

    [Theory(Explicit = true), MemberData(nameof(Animals))]
    public void An_afternoon_with(CharacterType animal)
    {
        Window.JoinGameLoop();
        sheet.IsWanted = true;
        GoHome(animal);
        Visit(animal.ToString(), Easel, TouchAllParts);
        for (var i = 0; i < Animal.GetItems().Length; i++)
            Visit(Animal.GetItems()[i].RemoteSettingsIndex.ToString(), NoteOf(i), WatchScene);
        WaitFor("Home", () => Shown == Start);
        Pass(1.5f);
        sheet.Add();
        sheet.Save(animal + "_Home");
        AssertNothingWentWrong();
    }

    [Fact]
    public void A_thing_that_was_just_painted_is_played_with()
    {
        GoHome(CharacterType.Turtle);
        QuickPainting.Paint(Animal.Object);
        Visit("", NoteOf(2), WatchScene);
        AssertNothingWentWrong();
    }

    [Fact]
    public void An_animal_that_came_alive_goes_on_with_its_joy_in_the_play_zone()
    {
        GoHome(CharacterType.Fish);
        Pass(1.5f);
        Tap(Easel);
        WaitFor("The lesson", () => Shown == Draw);
        PaintAll();
        var clips = new List<string>();
        WaitFor("Rest", () =>
        {
            var clip = Animal.Animator.CurrentClip?.Name ?? "";
            if (clips.LastOrDefault() != clip) clips.Add(clip);
            return clip == "idle";
        });
        Assert.Equal(["alive", "glad", "idle"], clips);
        AssertNothingWentWrong();
    }

    /// <summary>Where an item of the animal hangs at home.</summary>
    private static Vector2 NoteOf(int item) =>
        Child.InWindow(Camera.Main!.WorldToScreen(Scenes.All<ItemsContainerBehaviour>().Single().itemCells[item].Transform.Position));

    private static void GoHome(CharacterType animal)
    {
        EnginePreferences.Set("GalleryLastPosition", animal.ToString());
        Scenes.Load(1);
        WaitFor("Home", () => Shown == Start);
    }

    private void AssertNothingWentWrong() => Assert.Equal([], Logged.Where(l => l.Level >= EngineLogLevel.Error).Select(l => l.Text));

    private void Visit(string name, Vector2 place, Action play)
    {
        try
        {
            WaitFor("Home", () => Shown == Start);
            Pass(1.5f);
            Tap(place);
            WaitFor("The lesson", () => Shown == Draw);
            PaintAll();
            play();
            Tap(Home);
            WaitFor("Home", () => Shown == Start);
        }
        finally
        {
            sheet.Save(name);
        }
    }

    private void PaintAll()
    {
        while (true)
        {
            WaitFor("A part to paint, or the end", () => Shown == Play || Paint is { CanPaint: true, IsFading: false } && Paint.Manager.Paintables.Count > 0);
            if (Shown == Play) return;
            Pass(0.5f);
            sheet.Add();
            PaintStep();
            if (Paint.CanPaint) Tap(Next);
            WaitFor("The end of a step", () => !Paint.CanPaint);
            sheet.Add();
        }
    }

    /// <summary>Each step with the next tool: marker, fill, pattern, pencil. What that leaves white is filled.</summary>
    private void PaintStep()
    {
        var mode = new[] { Mode.Marker, Mode.Filling, Mode.Patterns, Mode.Pencil }[tool++ % 4];
        var row = tool % 7;
        Choose(mode, new Vector2(1060, mode == Mode.Patterns ? 60 + 100 * row : 42 + 63.4f * (row + 3)));
        if (mode == Mode.Filling) FillAll();
        else Paint.Cheat();
        Pass(0.6f);
        sheet.Add();
        for (var i = 0; i < 90 && Paint.CanPaint; i++) Frames(1, Step);
        if (!Paint.CanPaint || mode == Mode.Filling) return;
        Choose(Mode.Filling, new Vector2(1060, 42 + 63.4f * (row + 3)));
        FillAll();
    }

    private static void Choose(Mode tool, Vector2 brush)
    {
        Tap(Tool(tool));
        Pass(0.7f);
        Tap(brush);
        Pass(0.2f);
    }

    private static void FillAll()
    {
        foreach (var part in Paint.Manager.Paintables.ToList())
        {
            var point = Paint.Camera!.WorldToScreen(part.GetRenderer()!.Bounds.Center);
            Tap(new Vector2(point.X, 720 - point.Y));
        }
    }

    private void TouchAllParts()
    {
        Pass(1);
        sheet.Add();
        Pass(1);
        CloseHint();
        foreach (var part in Animal.Object.GetComponentsInChildren<BodyPartBehaviour>())
        {
            Rest();
            if (PointOn(part) is not { } point)
            {
                Assert.Fail($"{part.Object.Name} is nowhere to be touched.");
                return;
            }
            Tap(point);
            for (var i = 0; i < 3; i++)
            {
                Pass(0.2f);
                sheet.Add();
            }
        }
        Rest();
    }

    private void WatchScene()
    {
        for (var i = 0; i < 28; i++)
        {
            Pass(0.3f);
            sheet.Add();
        }
        CloseHint();
        Rest();
        sheet.Add();
    }

    private void CloseHint()
    {
        for (var i = 0; i < 60 && !Scenes.All<AcceleratorHintClose>(includeInactive: false).Any(); i++) Frames(1, Step);
        if (!Scenes.All<AcceleratorHintClose>(includeInactive: false).Any()) return;
        Pass(0.4f);
        sheet.Add();
        Tap(new Vector2(640, 360));
        Pass(0.5f);
    }

    private static void Rest()
    {
        var still = 0;
        for (var i = 0; i < 900 && still < 5; i++)
        {
            Frames(1, Step);
            still = !Animal.Animator.IsInTransition && Animal.Animator.CurrentState.IsTag("Start") ? still + 1 : 0;
        }
        Assert.True(still == 5, "The animal never rests.");
    }

    /// <summary>In the window's pixels from the upper left.</summary>
    private static Vector2? PointOn(BodyPartBehaviour part)
    {
        var bounds = part.GetComponent<Collider2D>()!.Bounds;
        for (var y = 0.1f; y < 1; y += 0.1f)
            for (var x = 0.1f; x < 1; x += 0.1f)
            {
                var point = Camera.Main!.WorldToScreen(bounds.Min + bounds.Size * new Vector3(x, y, 0));
                if (Picking.Raycast(Camera.Main.ScreenToRay(new Vector2(point.X, point.Y)))?.Collider.Object == part.Object) return new Vector2(point.X, 720 - point.Y);
            }
        return null;
    }
}
