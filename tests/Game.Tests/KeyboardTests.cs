using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ExitForm;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;
using Vuro.ToolKit.StandardMenus.RateApp;
using static Game.Tests.GrownUp;

namespace Game.Tests;

/// <summary>Goes through all that is for grown-ups by keys alone.</summary>
public sealed class KeyboardTests() : DrawingTest(showsFrames: false)
{
    private readonly List<string> opened = [];

    private static QuentaAppUIViewMode Open => AppState.instance.uiViewMode;

    private void GoHome(params (string Key, string Value)[] remote)
    {
        (Host.OpenAddress, Host.ReportedReachability) = (opened.Add, false);
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, "remote"));
        File.WriteAllText(Path.Combine(DataFolder.Path, "remote", "engine.json"), JsonValues.Write(remote.ToDictionary(r => r.Key, r => r.Value)));
        ToolKitInstaller.Start();
        PrjSettings.instance.Sites[PrjSettings.instance.Brand] = "zuna.test";
        AppSettings.instance.appInfo.StorePage = "https://shop.test/zuna";
        GameScenes.Define();
        FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
        Scenes.Load(1);
        Pass(2);
    }

    private static void OpenPage()
    {
        Choose<QoltOpenUIView>();
        var gate = Scenes.All<ParentalGateNumbersUIView>().Single();
        foreach (var digit in ReadTask(gate)) Type(Key.Digit1 + (digit - '0' + 9) % 10, 0.2f);
        Pass(1);
        Assert.Equal(QuentaAppUIViewMode.InfoView, Open);
    }

    private void AssertNothingWentWrong() => Assert.DoesNotContain(Logged, l => l.Level is EngineLogLevel.Error or EngineLogLevel.Exception or EngineLogLevel.Assert);

    /// <summary>Every button that shows can be reached by Tab, and by the arrows from wherever the selection is.</summary>
    private static void AssertAllAreReached()
    {
        Type(Key.Tab, 0.1f);
        var menu = Scenes.All<InputMTMenu>().Single(m => m.IsActiveAndEnabled);
        var all = menu.Object.GetComponentsInChildren<InputMTButton>().Where(Shows).Select(b => b.Object).ToHashSet();
        var (byTab, byArrows, waiting) = (new HashSet<SceneObject>(), new HashSet<SceneObject> { Selected! }, new Queue<SceneObject>([Selected!]));
        while (byTab.Add(Selected!)) Type(Key.Tab, 0.1f);
        while (waiting.TryDequeue(out var from))
            foreach (var arrow in new[] { Key.Left, Key.Right, Key.Up, Key.Down })
            {
                menu.Selected = from;
                Type(arrow, 0.1f);
                if (byArrows.Add(Selected!)) waiting.Enqueue(Selected!);
            }
        Assert.Equal(Names(all), Names(byTab));
        Assert.Equal(Names(all), Names(byArrows));

        // With more animals the strip goes on beside the window.
        static bool Shows(InputMTButton button) => button.GetComponent<Collider2D>() is { Enabled: true } area &&
            InputMTButton.ProjectBounds(area.Bounds, button.OwnerCamera).Center.X is var x && x >= 0 && x < Screen.Width;

        static string Names(IEnumerable<SceneObject> buttons) => string.Join(", ", buttons.Select(b => $"{b.Transform.Parent!.Object.Name}/{b.Name}").Order());
    }

    [Fact]
    public void The_home_screen()
    {
        GoHome();
        AssertAllAreReached();
        GoTo(static b => b.Transform.Parent!.Object.Name == "cell-1");
        Type(Key.Tab, 0.1f);
        Type(Key.Tab, 0.1f);
        Assert.Equal("cell-3", Selected!.Transform.Parent!.Object.Name);
        Input.Feed(InputEvent.Of(Key.LeftShift, true));
        Type(Key.Tab, 0.1f);
        Input.Feed(InputEvent.Of(Key.LeftShift, false));
        Assert.Equal("cell-2", Selected!.Transform.Parent!.Object.Name);
        // Far away, but on its right; the animals in the strip are near, but below.
        GoTo(static b => b.Name == "Pencil");
        Type(Key.Right);
        Assert.Equal("Easel", Selected!.Name);
        AssertNothingWentWrong();
    }

    [Fact]
    public void The_page_with_its_languages_its_question_and_its_panels()
    {
        var painting = Path.Combine(DataFolder.Path, "SavedPaintings", "cat", "head");
        Directory.CreateDirectory(Path.GetDirectoryName(painting)!);
        File.WriteAllText(painting, "painted");
        GoHome();
        OpenPage();
        Assert.NotNull(Selected!.GetComponent<MusicSwitcherBehaviour>());
        AssertAllAreReached();
        Choose<MusicSwitcherBehaviour>();
        Assert.False(AudioDirector.IsMusicOn);
        Choose<UrlHomeButton>();
        Assert.Equal("https://zuna.test/", Assert.Single(opened));

        Choose<RateAppButton>();
        AssertAllAreReached();
        Choose("zuna/RATE_NO");
        Assert.Equal("zuna/WRITE_KEY", Selected!.Name);
        Type(Key.Escape);
        // The animal that looked over both panels is on its easel again.
        Assert.Contains(Scenes.All<StartModule>().Single().easel.characterContainer.GetComponentsInChildren<Renderer>(), r => (Camera.Main!.CullingMask & 1 << r.Object.Layer) != 0);
        Choose<RateAppButton>();
        Assert.Equal("zuna/RATE_YES", Selected!.Name);
        Type(Key.Return);
        Assert.Equal("https://shop.test/zuna", opened[^1]);
        Assert.Equal("zuna/TELL_KEY", Selected!.Name);
        Type(Key.Escape);

        Choose<LanguageMenuSwitcher>();
        Assert.Equal("English", Selected!.Name);
        AssertAllAreReached();
        Choose("Deutsch");
        Assert.Equal(QuentaAppUILang.de, AppState.instance.currentLang);
        // Only the list goes.
        Type(Key.Escape);
        Assert.NotNull(Selected!.GetComponent<LanguageMenuSwitcher>());
        Assert.Empty(Scenes.All<LanguageButton>(includeInactive: false));

        ChooseDelete();
        Assert.Equal("zuna/DELETE_KEEP", Selected!.Name);
        Type(Key.Return);
        ChooseDelete();
        Type(Key.Escape);
        ChooseDelete();
        Pass(1.5f);
        AssertAllAreReached();
        Assert.True(File.Exists(painting));
        Choose<ClearDrawing>();
        Assert.False(File.Exists(painting));
        Pass(2);
        Assert.Equal(default, Open);
        OpenPage();
        Type(Key.Escape);
        Assert.Equal(default, Open);
        AssertNothingWentWrong();

        static void ChooseDelete() => Choose(static b => b.Name == "Row" && b.Transform.Find("page-basket") != null);
    }

    [Fact]
    public void The_note_about_privacy_and_the_exit_form()
    {
        GoHome(("kwil_ca_analyticsEndpointUrl", "https://zuna.invalid"));
        // It has to be answered.
        Type(Key.Escape);
        Type(Key.Tab);
        Assert.Equal("zuna/PRIVACY_KEY", Selected!.Name);
        AssertAllAreReached();
        Choose("zuna/PRIVACY_KEY");
        Assert.Equal((1, default), (LocalPrefs.GetInt(PrefNames.StartScene.PrivacyPass), Open));

        Type(Key.Escape);
        AssertAllAreReached();
        Choose(static b => b.GetComponent<ExitFormSelectAnswer>()!.Answer == ExitFormSelectAnswer.ExitFormAnswerType.CloseForm);
        Assert.Empty(Scenes.All<ExitFormUIView>());
        Type(Key.Escape);
        Type(Key.Escape);
        Assert.Empty(Scenes.All<ExitFormUIView>());
        Type(Key.Escape);
        Type(Key.Right);
        Type(Key.Return);
        Assert.True(Window.IsClosing);
        AssertNothingWentWrong();
    }

    [Fact]
    public void The_questions_to_parents()
    {
        GoHome((PrefNames.RS.Meeting.ToString(), """{ "UsedType": "Start", "MeetingSettings": { "Start": { "MaxShow": 9, "NextShow": 1 } } }"""));
        Type(Key.Return);
        Assert.Equal("zuna/SURVEY_KEY", Selected!.Name);
        Type(Key.Return, 1);
        Assert.Equal("GIRL", Selected!.Name);
        AssertAllAreReached();
        Choose("SEVERAL");
        Pass(0.5f);
        AssertAllAreReached();
        Choose("7+");
        Pass(0.5f);
        Assert.Equal("ANIMALS", Selected!.Name);
        AssertAllAreReached();
        Choose("SEA");
        Choose("button-next");
        Pass(6);
        Assert.Equal((1, default), (EnginePreferences.GetInt(PrefNames.StartScene.SurveyPass), Open));
        AssertNothingWentWrong();
    }

    [Fact]
    public void Escape_ends_the_questions_and_opens_nothing_else()
    {
        GoHome((PrefNames.RS.Meeting.ToString(), """{ "UsedType": "Start", "MeetingSettings": { "Start": { "MaxShow": 9, "NextShow": 1 } } }"""));
        Type(Key.Escape);
        Assert.Equal((0, default), (Scenes.All<ExitFormUIView>().Count() + Scenes.All<SurveyMenuUnit>().Count(), Open));
    }

    [Fact]
    public void A_gate_that_leaves_takes_no_more_digits()
    {
        GoHome();
        ServiceContainer.Project!.Resolve<IParentalGate>().Show(new ParentalGateShowArgs(ParentalGateSource.Default, null, null));
        Pass(0.6f);
        foreach (var key in new[] { Key.Escape, Key.Digit1, Key.Digit1 })
        {
            Input.Feed(InputEvent.Of(key, true));
            Frames(1, 0.02f);
            Input.Feed(InputEvent.Of(key, false));
            Frames(1, 0.02f);
        }
        AssertNothingWentWrong();
    }

    [Theory]
    [InlineData(ParentalGateLogic.Sum)]
    [InlineData(ParentalGateLogic.Age)]
    [InlineData(ParentalGateLogic.Numbers)]
    [InlineData(ParentalGateLogic.Swipe)]
    public void Every_task_of_the_gate(ParentalGateLogic task)
    {
        GoHome();
        var gate = ServiceContainer.Project!.Resolve<IParentalGate>();
        gate.Settings.SetDefaultLogic(nameof(ParentalGateSource.Default), task);
        var isPassed = false;
        gate.Show(new ParentalGateShowArgs(ParentalGateSource.Default, (_, _) => isPassed = true, null));
        Pass(0.6f);
        AssertAllAreReached();
        switch (Scenes.All<ParentalGateUIView>().Single())
        {
            case ParentalGateSumUIView sum:
                Choose(b => sum.AnswerButtons.First(a => a.IsAnswerCorrect).Button.Object == b);
                break;
            case ParentalGateAgeUIView:
                Choose("1");
                Choose("9");
                Choose("8");
                Choose("0");
                break;
            case ParentalGateNumbersUIView numbers:
                foreach (var digit in ReadTask(numbers)) Choose(digit.ToString());
                break;
            case ParentalGateSwipeUIView:
                Lead();
                break;
        }
        Pass(1);
        Assert.True(isPassed);
        Assert.Equal(default, Open);
        AssertNothingWentWrong();
    }

    /// <summary>With Return held, the arrows lead the knob along its line.</summary>
    private static void Lead()
    {
        var line = Scenes.All<ParentalGateShapeSwipe>().Single();
        var way = line.background.Points.ToArray();
        while (Selected != line.Knob.Object) Type(Key.Tab, 0.1f);
        Input.Feed(InputEvent.Of(Key.Return, true));
        Pass(0.1f);
        foreach (var next in way)
            for (var tries = 0; line.IsAlive && Distance(next) > 12 && tries < 100; tries++)
            {
                var (x, y) = (next.X - line.Knob.Transform.LocalPosition.X, next.Y - line.Knob.Transform.LocalPosition.Y);
                Hold(Key.Right, x > 6);
                Hold(Key.Left, x < -6);
                Hold(Key.Up, y > 6);
                Hold(Key.Down, y < -6);
                GameLoop.Frame(1 / 60f);
            }

        float Distance(Vector3 place) => Vector2.Distance(new(place.X, place.Y), new(line.Knob.Transform.LocalPosition.X, line.Knob.Transform.LocalPosition.Y));

        static void Hold(Key key, bool isHeld)
        {
            if (Input.IsHeld(key) != isHeld) Input.Feed(InputEvent.Of(key, isHeld));
        }
    }
}
