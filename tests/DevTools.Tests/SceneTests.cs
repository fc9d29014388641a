using Game;
using Vuro.Installers;
using Vuro.Painting;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Painting;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ExitForm;
using Workshop;

namespace Vuro.ToolKit.DevTools.Tests;

public class SceneTests : DrawingTest
{
    public SceneTests()
    {
        ToolKitInstaller.Start(bindFirst: Tools.Bind);
        GameScenes.Define();
        WorkshopScenes.Define();
    }

    public static TheoryData<string> Names => [.. WorkshopScenes.All.Select(static s => s.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_scene_runs_again_and_again_and_takes_its_buttons(string name)
    {
        for (var visit = 0; visit < 2; visit++)
        {
            Vuro.Engine.Scenes.Load(name);
            Frames(30);
        }
        CheckTexts();
        foreach (var button in Vuro.Engine.Scenes.All<Button>(includeInactive: false).ToList())
        {
            button.OnClick.Invoke();
            Frames(20);
            CheckTexts();
        }
        Assert.DoesNotContain(Logged, static l => l.Level >= EngineLogLevel.Error);

        static void CheckTexts()
        {
            var places = Vuro.Engine.Scenes.All<ToolBar>().Cast<Component>().Concat(Vuro.Engine.Scenes.All<PanelKey>());
            foreach (var label in places.SelectMany(static p => p.Object.GetComponentsInChildren<Label>()))
                Assert.True(label.TextRect.Width <= label.RectTransform.Rect.Width + 0.5f, $"'{label.Text}' is wider than its place.");
        }
    }

    [Fact]
    public void Every_key_on_the_pages_of_menus_works()
    {
        Host.OpenAddress = static _ => { };
        Vuro.Engine.Scenes.Load("menus");
        Frames(5);
        var browser = Vuro.Engine.Scenes.All<MenuBrowser>().Single();
        var seen = new HashSet<string>();
        while (seen.Add(Page().Object.Name))
        {
            for (var key = 0; key < Keys().Count; key++)
            {
                Keys()[key].TriggerTouch();
                Frames(5, 0.1f);
                Assert.DoesNotContain(Logged, static l => l.Level >= EngineLogLevel.Error);
                Turn(0);
            }
            Turn(1);
        }
        Assert.Equal(MenuBrowser.Pages.Length, seen.Count);

        void Turn(int step)
        {
            browser.Turn(step);
            Frames(3);
        }

        static MenuRoot Page() => Vuro.Engine.Scenes.All<MenuRoot>().Single();

        static List<ButtonWidget> Keys() => [.. Page().Object.GetComponentsInChildren<PanelKey>().Select(static k => k.GetComponent<ButtonWidget>()!)];
    }

    [Fact]
    public void The_tool_bar_lies_before_an_open_page_and_the_back_key_is_for_the_page_first()
    {
        Vuro.Engine.Scenes.Load("menus");
        Frames(5);
        for (var turn = 0; turn < 2; turn++)
        {
            var next = Vuro.Engine.Scenes.All<Button>(includeInactive: false).Single(static b => b.Object.Name == "›");
            var place = next.GetComponentInParent<Canvas>()!.Camera!.WorldToScreen(next.Transform.Position);
            var before = PageName();
            Input.Feed(InputEvent.MouseMove(new(place.X, place.Y)));
            Frames(2);
            Input.Feed(InputEvent.MouseButton(0, true, new(place.X, place.Y)));
            Frames(2);
            Input.Feed(InputEvent.MouseButton(0, false, new(place.X, place.Y)));
            Frames(5);
            Assert.NotEqual(before, PageName());
        }

        // Keys wait until the page has arrived. The mouse still rests on the bar.
        Frames(60);
        Escape();
        Assert.Equal((0, 0), (Vuro.Engine.Scenes.All<MenuRoot>(includeInactive: false).Count(), Vuro.Engine.Scenes.All<ExitFormUIView>().Count()));
        Escape();
        Assert.Single(Vuro.Engine.Scenes.All<ExitFormUIView>());

        static string PageName() => Vuro.Engine.Scenes.All<MenuRoot>(includeInactive: false).Single().Object.Name;

        static void Escape()
        {
            Input.Feed(InputEvent.Of(Key.Escape, true));
            Frames(2);
            Input.Feed(InputEvent.Of(Key.Escape, false));
            Frames(60);
        }
    }

    [Fact]
    public void Touch_markers_that_were_left_on_are_there_after_the_next_start()
    {
        LocalPrefs.SetInt("console_System/Marketing touches", 1);
        Tools.FillConsole(ServiceContainer.Project!);
        Assert.Single(Vuro.Engine.Scenes.All<TouchEffect>());
        Assert.DoesNotContain(Logged, static l => l.Level >= EngineLogLevel.Error);
    }

    [Fact]
    public void Each_small_component_of_the_older_toolkit_has_a_key()
    {
        Vuro.Engine.Scenes.Load("toolkit");
        Frames(3);
        Vuro.Engine.Scenes.All<Button>().Single(static b => b.Object.Name == "Other page").OnClick.Invoke();
        Frames(3);
        var keys = Vuro.Engine.Scenes.All<ButtonWidget>().Where(static b => b.Object.Name != "Other page").ToList();
        Assert.InRange(keys.Count, 10, 99);
        var crown = Vuro.Engine.Scenes.Find("sticker-crown")!.Transform;
        var size = crown.LocalScale;
        foreach (var key in keys.Concat(keys))
        {
            key.TriggerTouch();
            Frames(5);
        }
        Assert.Equal(size, crown.LocalScale);
        Frames(120);
        Assert.True(Directory.GetFiles(Path.Combine(DataFolder.Path, "recorded")).Length > 0);
        Assert.Contains(Vuro.Engine.Scenes.AllObjects(includeInactive: false), static o => o.Name == "hint-hand");
        Assert.DoesNotContain(Logged, static l => l.Level >= EngineLogLevel.Error);
    }

    [Fact]
    public void An_older_lesson_goes_on_where_it_was_left()
    {
        var part = Open();
        part.AutoWin();
        GameLoop.SetPaused(true);
        GameLoop.SetPaused(false);
        var painted = part.painter!.Tiles.Count;
        Assert.True(painted > 0);
        Assert.Equal(painted, Open().painter!.Tiles.Count);

        static ContourDrawable Open()
        {
            Vuro.Engine.Scenes.Load("contour");
            Frames(10);
            return Vuro.Engine.Scenes.All<ContourDrawable>().Single(static part => part.DrawingEnabled);
        }
    }

    [Fact]
    public void An_item_ends_with_the_scene_that_it_plays_with_its_animal()
    {
        Vuro.Engine.Scenes.Load("animations");
        Frames(3);
        var browser = Vuro.Engine.Scenes.All<AnimationSceneController>().Single();
        Assert.Equal(Enum.GetValues<ItemOrCharacterBehaviour.CharacterType>().Length - 1, browser.perses.Length);
        browser.PrevAnimation();
        Assert.Equal(browser.animNum.Text, $"{browser.perses[0].States.Length - 1}/{browser.perses[0].States.Length - 1}");
        browser.NextCharacter();
        browser.PrevAnimation();
        Assert.Equal(browser.animNum.Text, $"{browser.perses[1].States.Length}/{browser.perses[1].States.Length}");
        browser.PlayAnimation();
        Frames(30);
        Assert.True(browser.perses[1].Character.GetComponent<TimelinePlayer>()!.IsPlaying);
        // While something plays, nothing else is chosen.
        browser.NextCharacter();
        Assert.True(browser.perses[1].Character.Object.IsActive);
    }

    [Fact]
    public void An_animals_lesson_goes_on_after_its_first_step()
    {
        Vuro.Engine.Scenes.Load("lessons");
        Frames(3);
        var started = new List<PaintableObject>();
        var paint = PaintController.Instance!;
        paint.OnPaintStarted += started.AddRange;
        Press("Replay");
        FramesUntil(() => paint is { CanPaint: true, IsFading: false });
        var first = started.Count;
        Press("Frame");
        Assert.NotNull(Vuro.Engine.Scenes.Find("Focus lines"));
        Press("Frame");
        Frames(1);
        Assert.Null(Vuro.Engine.Scenes.Find("Focus lines"));
        Press("Finish step");
        FramesUntil(() => PreviousNextPaintController.Instance.CanGoOn);
        PreviousNextPaintController.Instance.TryPaintNext();
        FramesUntil(() => started.Count > first);

        static void Press(string name) => Vuro.Engine.Scenes.All<Button>(includeInactive: false).Single(b => b.Object.Name == name).OnClick.Invoke();
    }

    [Theory]
    [InlineData("first\nfocuson «A»\nend", "A")]
    [InlineData("first\nfocuson «A»\nfocuson_b «B»\n\t«C»\n\twait «A»", "B,C")]
    [InlineData("first\nfocuson «A»\nfocuson \"«B»", "A")]
    [InlineData("focuson «A»\nend", "")]
    [InlineData("first\nfocuson\nend", "")]
    [InlineData("first\nfocuson «A»\n\t«Missing»\n\t«B»", "A")]
    public void The_last_flight_of_a_lesson_says_what_its_picture_shows(string script, string expected)
    {
        var lesson = new SceneObject("Lesson");
        foreach (var name in "ABC") _ = new SceneObject(name.ToString(), lesson.Transform);
        var player = lesson.AddComponent<ScenarioPlayer>();
        player.Enabled = false;
        player.SourceCode = ScenarioText.Read(script, "test");
        Assert.Equal(expected, string.Join(',', LessonFocus.Of(player).Select(static o => o.Name)));
    }
}
