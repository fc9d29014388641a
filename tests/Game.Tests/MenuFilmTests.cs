using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game.Tests;

/// <summary>
/// Films how each panel for grown-ups opens and closes, ten pictures a second. It runs only when asked for
/// (<c>dotnet run --project tests/Game.Tests -- -explicit only -class '*MenuFilmTests'</c>); the films lie in
/// artifacts/pictures/tour afterwards.
/// </summary>
public sealed class MenuFilmTests : DrawingTest
{
    private static readonly Vector2 Info = new(52, 52);

    private readonly ContactSheet sheet = new() { IsWanted = true };
    private string language = "";

    public MenuFilmTests() : base(1280, 720) => Fonts.Preferred = ["Quicksand"];

    private void GoHome(QuentaAppUILang lang, params (string Key, string Value)[] remote)
    {
        Host.Random = new Random(1);
        language = lang.ToString();
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, "remote"));
        File.WriteAllText(Path.Combine(DataFolder.Path, "remote", "engine.json"), JsonValues.Write(remote.ToDictionary(r => r.Key, r => r.Value)));
        ToolKitInstaller.Start();
        AppState.instance.currentLang = lang;
        PrjSettings.instance.Sites[PrjSettings.instance.Brand] = "zuna.test";
        AppSettings.instance.appInfo.StorePage = "https://shop.test/zuna";
        GameScenes.Define();
        FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
        Scenes.Load(1);
        if (remote.Length == 0) Frames(120, 1 / 60f);
    }

    private void Film(string name, float seconds = 0.9f)
    {
        for (var i = 0; i < seconds * 10; i++)
        {
            Frames(6, 1 / 60f);
            sheet.Add();
        }
        sheet.Save($"menu-{language}-{name}");
    }

    private void Shot(string name)
    {
        var picture = new Texture2D(Screen.Width, Screen.Height);
        Graphics.ReadPixels(null, new Rect(0, 0, Screen.Width, Screen.Height), picture);
        Directory.CreateDirectory("/tmp/parent/shots");
        File.WriteAllBytes($"/tmp/parent/shots/{language}-{name}.png", PictureFile.Write(picture));
        EngineObject.Destroy(picture);
    }

    private void Escape()
    {
        Input.Feed(InputEvent.Of(Key.Escape, true));
        Frames(1, 1 / 60f);
        Input.Feed(InputEvent.Of(Key.Escape, false));
    }

    private void TapAt(float x, float y) => Tap(new Vector2(Localisation.IsRightToLeft ? 1280 - x : x, y));

    public static TheoryData<QuentaAppUILang> Languages => [QuentaAppUILang.en, QuentaAppUILang.de, QuentaAppUILang.ar, QuentaAppUILang.ja, QuentaAppUILang.hi];

    [Theory(Explicit = true), MemberData(nameof(Languages))]
    public void Page(QuentaAppUILang lang)
    {
        GoHome(lang);
        Tap(Info);
        Film("1-gate");
        Shot("gate");
        Escape();
        Film("2-gate-closes", 0.6f);
        Tap(Info);
        Frames(60, 1 / 60f);
        GrownUp.PassGate();
        Film("3-page");
        Shot("page");
        TapAt(560, 376);
        Film("4-rate");
        Shot("rate");
        TapAt(772, 594);
        Film("5-rate-to-tell");
        Shot("tell");
        Escape();
        Film("6-tell-closes");
        TapAt(560, 376);
        Frames(60, 1 / 60f);
        TapAt(508, 594);
        Film("7-rate-to-write");
        Shot("write");
        Escape();
        Frames(60, 1 / 60f);
        TapAt(560, 620);
        Film("8-delete");
        Frames(100, 1 / 60f);
        Shot("delete");
        Escape();
        Film("9-delete-closes");
        TapAt(560, 303);
        Film("a-languages");
        Shot("languages");
        Escape();
        Film("b-page-closes");
        Escape();
        Film("c-exit");
        Shot("exit");
        Escape();
        Film("d-exit-closes");
    }

    [Theory(Explicit = true), MemberData(nameof(Languages))]
    public void Questions(QuentaAppUILang lang)
    {
        GoHome(lang, (PrefNames.RS.Meeting.ToString(), """{ "UsedType": "Start", "MeetingSettings": { "Start": { "MaxShow": 9, "NextShow": 1 } } }"""), ("kwil_ca_analyticsEndpointUrl", "https://zuna.invalid"));
        Film("e-privacy", 2);
        Shot("privacy");
        TapAt(640, 594);
        Film("f-survey");
        Shot("survey1");
        TapAt(640, 594);
        Film("g-survey-2");
        Shot("survey2");
        TapAt(424, 508);
        Frames(60, 1 / 60f);
        Shot("survey3");
        TapAt(490, 458);
        Frames(60, 1 / 60f);
        TapAt(362, 424);
        Frames(60, 1 / 60f);
        Shot("survey4");
        TapAt(1000, 512);
        Frames(200, 1 / 60f);
        Shot("survey5");
        Film("h-end", 2.5f);
    }
}
