using Vuro.ToolKit.Scenario.Commands;
using static Game.NavigatorModule;
using static Game.NavigatorModule.NavigatorModuleType;

namespace Game.Tests;

/// <summary>A first day with the game, from an empty data folder, by taps alone.</summary>
public sealed class CircleTests : DrawingTest
{
    private static readonly Vector2 Easel = new(640, 300), CarrotNote = new(1086, 260), Home = new(92, 90), Play = new(1018, 560),
        FillTool = Tool(ChooseModePresenter.Mode.Filling), Green = new(1060, 296);

    public CircleTests() : base(640, 360, showsFrames: false) => Begin();

    private static NavigatorModuleType? Shown =>
        Scenes.All<NavigatorModule>().SingleOrDefault(m => m.Object.IsActiveInHierarchy)?.ModuleType;

    private void Begin()
    {
        ToolKitInstaller.Start();
        UserSketch.PromoteTemporarySaves();
        GameScenes.Define();
        Scenes.Load(1);
        WaitFor(Start);
    }

    private static void WaitFor(NavigatorModuleType module)
    {
        FramesUntil(() => Shown == module, 0.05f);
        Frames(40, 0.05f);
    }

    /// <summary>Fills every part of the lesson with one tap each, until it leads into the play zone.</summary>
    private static void PaintAll()
    {
        Tap(FillTool);
        Frames(60);
        Tap(Green);
        Frames(10);
        while (Shown == Draw)
        {
            if (PaintController.Instance is { CanPaint: true, IsFading: false, Completeness: < 0.5f } paint)
                foreach (var part in paint.Manager.Paintables.ToList())
                    Tap(InWindow(paint.Camera!.WorldToScreen(part.GetRenderer()!.Bounds.Center)));
            Frames(10, 0.05f);
        }
    }

    /// <summary>Where the chosen item shows at the end of its lesson, and where when the play zone begins.</summary>
    private static (Func<(Vector2, Vector2)> End, Func<(Vector2, Vector2)> Beginning) WatchTheWayIntoPlay()
    {
        var draw = Scenes.All<DrawModule>().Single();
        var item = draw.Object.GetComponentsInChildren<ItemBehaviour>().First(i => i.Transform.Parent == draw.Transform);
        ((Vector2, Vector2) end, (Vector2, Vector2) beginning) = (default, default);
        ScenarioStagesEnd.ScenarioEnd += OnEnd;
        draw.StartPlay += _ => beginning = Place();
        return (() => end, () => beginning);

        void OnEnd(object? sender, ScenarioStagesEnd.ScenarioEndEventArgs args)
        {
            ScenarioStagesEnd.ScenarioEnd -= OnEnd;
            end = Place();
        }

        (Vector2, Vector2) Place()
        {
            var bounds = item.Animator.Object.GetComponentsInChildren<Renderer>().First().Bounds;
            return (Round(bounds.Min), Round(bounds.Max));
        }

        static Vector2 Round(Vector3 place)
        {
            var point = InWindow(Camera.Main!.WorldToScreen(place));
            return new Vector2(MathF.Round(point.X), MathF.Round(point.Y));
        }
    }

    private static Dictionary<string, Color32> Colors() => Scenes.All<PaintableObject>()
        .Where(p => p.Sketch is { IsPainted: true }).DistinctBy(p => p.SavePath).ToDictionary(p => p.SavePath, p => (Color32)p.Sketch!.AverageColor);

    [Fact]
    public void All_is_as_the_child_left_it()
    {
        Tap(Easel);
        WaitFor(Draw);
        PaintAll();
        WaitFor(NavigatorModuleType.Play);
        Tap(Home);
        WaitFor(Start);
        Assert.Equal(6, Colors().Count);

        Tap(CarrotNote);
        WaitFor(Draw);
        var (end, beginning) = WatchTheWayIntoPlay();
        PaintAll();
        Assert.Equal(end(), beginning());
        WaitFor(NavigatorModuleType.Play);
        Frames(200, 0.05f);
        Tap(Home);
        WaitFor(Start);
        var painted = Colors();
        Assert.Contains(painted.Keys, k => k.Contains("carrot"));

        var folder = DataFolder.Path;
        GameLoop.Quit();
        GameLoop.Reset();
        DataFolder.Path = folder;
        Begin();
        Assert.Equal(painted, Colors());
        Tap(Easel);
        WaitFor(Choose);
        Tap(Play);
        WaitFor(NavigatorModuleType.Play);
        Assert.Equal([], Logged.Where(l => l.Level >= EngineLogLevel.Error).Select(l => l.Text));
    }

    [Fact]
    public void What_the_child_painted_shows_at_home_although_the_lesson_was_left()
    {
        Tap(Easel);
        WaitFor(Draw);
        Tap(FillTool);
        Frames(60);
        Tap(new Vector2(400, 300));
        FramesUntil(() => Scenes.All<PaintableObject>().Any(p => p.Sketch is { IsPainted: true }), 0.05f);
        Frames(60);
        Tap(Home);
        WaitFor(Start);
        Assert.Equal(["hamster/head"], Colors().Keys);
    }
}
