using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game.Tests;

/// <summary>
/// Films how the panels for grown-ups come and leave, ten pictures a second, for somebody who looks through them for texts that
/// touch and things that jump. It runs only when asked for
/// (<c>dotnet run --project tests/Game.Tests -- -explicit only -class '*MenuFilmTests'</c>); the films lie in
/// artifacts/pictures/tour afterwards.
/// </summary>
public sealed class MenuFilmTests : DrawingTest
{
    private readonly ContactSheet sheet = new() { IsWanted = true };
    private string name = "";

    public MenuFilmTests() : base(1280, 720) => Fonts.Preferred = ["Quicksand", "Noto Sans"];

    public static TheoryData<QuentaAppUILang> Languages =>
        [QuentaAppUILang.en, QuentaAppUILang.de, QuentaAppUILang.ru, QuentaAppUILang.ar, QuentaAppUILang.hi, QuentaAppUILang.ja];

    /// <summary>All that can be asked is asked, and every row of the page is there.</summary>
    private void GoHome(string film, QuentaAppUILang language)
    {
        name = film;
        (Host.Random, Host.ReportedReachability) = (new Random(1), false);
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, "remote"));
        File.WriteAllText(Path.Combine(DataFolder.Path, "remote", "engine.json"), JsonValues.Write(new Dictionary<string, string>
        {
            [PrefNames.RS.Meeting.ToString()] = """{ "UsedType": "Start", "MeetingSettings": { "Start": { "MaxShow": 9, "NextShow": 1 } } }""",
            ["kwil_ca_analyticsEndpointUrl"] = "https://zuna.invalid",
        }));
        ToolKitInstaller.Start();
        AppState.instance.currentLang = language;
        PrjSettings.instance.Sites[PrjSettings.instance.Brand] = "zuna.test";
        AppSettings.instance.appInfo.StorePage = "https://shop.test/zuna";
        GameScenes.Define();
        FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
        Scenes.Load(1);
        Film("privacy", 2);
        // It shows what is selected, which the next Return presses.
        GrownUp.Type(Key.Tab, 0.1f);
    }

    private void Film(string part, float seconds = 1)
    {
        for (var i = 0; i < seconds * 10; i++)
        {
            Frames(6, 1 / 60f);
            sheet.Add();
        }
        sheet.Save($"menu-{name}-{part}");
    }

    private void Press(string part, Key key)
    {
        Input.Feed(InputEvent.Of(key, true));
        Frames(1, 1 / 60f);
        Input.Feed(InputEvent.Of(key, false));
        Film(part);
    }

    [Theory(Explicit = true), MemberData(nameof(Languages))]
    public void All_panels_in(QuentaAppUILang language)
    {
        GoHome(language.ToString(), language);
        Press("questions-1", Key.Return);
        Press("questions-2", Key.Return);
        Press("questions-3", Key.Return);
        Press("questions-4", Key.Return);
        GrownUp.Choose("SEA");
        GrownUp.Choose("button-next");
        Film("questions-5", 6);
        ShowPageAndExit();
    }

    [Theory(Explicit = true)]
    [InlineData(720, 1280)]
    [InlineData(1000, 900)]
    [InlineData(1280, 800)]
    [InlineData(1600, 700)]
    public void Windows_of(int width, int height)
    {
        Screen.SetSize(width, height);
        GoHome($"{width}x{height}", QuentaAppUILang.en);
        Press("questions", Key.Return);
        Press("questions-closed", Key.Escape);
        ShowPageAndExit();
    }

    private void ShowPageAndExit()
    {
        GrownUp.Choose<QoltOpenUIView>();
        Film("gate");
        GrownUp.PassGate();
        Film("page");
        GrownUp.Choose<RateAppButton>();
        Film("rate");
        Press("tell", Key.Return);
        Press("page-comes-back", Key.Escape);
        GrownUp.Choose<LanguageMenuSwitcher>();
        Film("languages");
        GrownUp.Choose(static b => b.Name == "Row" && b.Transform.Find("page-basket") != null);
        Film("delete", 2);
        Press("delete-no", Key.Escape);
        Press("page-closes", Key.Escape);
        Press("exit", Key.Escape);
        Press("exit-closes", Key.Escape);
    }
}
