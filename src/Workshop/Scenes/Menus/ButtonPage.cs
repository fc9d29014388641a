/*
 * Fills a page with toolkit buttons that mostly act through their own fields instead of a
 * callback. RegisterTemplates has to run first, since the music button names the template by its
 * path. Fill runs under the wake hold of MenuPage.Open, so fields set after AddKey are in place
 * before a button wakes. AddNote makes the view that the first two buttons share, and AddMusic
 * completes the music button.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Workshop;

/// <summary>Buttons that only have to be put somewhere and told what to open.</summary>
public static class ButtonPage
{
    private const string Music = "Workshop/music", Song = "Sounds/Dance";

    public static void RegisterTemplates() => Resources.RegisterTemplate(Music, static () =>
    {
        var music = new SceneObject("Music").AddComponent<AudioSource>();
        (music.Clip, music.Loop) = (Resources.Load<AudioClip>(Song), true);
        return music.Object;
    });

    public static void Fill(MenuPage page)
    {
        var note = AddNote(page.Paper);
        // The first pass makes an ungated button that activates the note; the second makes one
        // that deactivates it and has parentalGate set.
        foreach (var isShown in new[] { true, false })
        {
            var toggle = page.AddKey<ActiveUIView>(isShown ? "Show a view" : "Hide it, by a gate");
            (toggle.UIView, toggle.makeActive, toggle.modeUIView, toggle.widgetSettings.parentalGate) = (note, isShown, QuentaAppUIViewMode.DummyView, !isShown);
        }
        page.AddKey<InfoButton>("Page behind a fade").infoSettings.UriTemplates = new() { [QuentaAppUILang.en] = "UI/infoUIView" };
        var link = page.AddKey<UriOpenButton>("Link by platform");
        (link.uri, link.defaultUri) = (new() { [QuentaAppPlatform.ios] = "https://example.org/apple" }, "https://example.org");
        AddMusic(page.AddKey<AudioModeButton>(""));
        var slow = page.AddKey<CloseUIViewWithDelay>("Close in a moment");
        (slow.UIView, slow.delay) = (page.Root.Object, 1);
        // The target button is looked up at the press, where First throws if there is none; only
        // its touch waits. Null leaves the lowest line as it was.
        page.AddKey("The home screen's", static () =>
        {
            // Two buttons cannot be touched at once.
            RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(1, Scenes.All<QoltOpenUIView>().First().EmulateTouch));
            return null;
        });
    }

    private static SceneObject AddNote(Transform paper)
    {
        var note = WindowLayout.Add("Note", paper, 640, 500, 0, 0).Object;
        WindowLayout.AddPicture("Shadow", note.Transform, "animal-shadow", 0, 50, 0.6f);
        WindowLayout.AddPicture("Sticker", note.Transform, "sticker-crown", 0, 0, 1.4f);
        // Starts hidden, so that the first button has something to show.
        note.SetActive(false);
        return note;
    }

    /// <summary>The button shows one of two pictures; here they are words.</summary>
    private static void AddMusic(AudioModeButton button)
    {
        var size = new Vector2(200, 40);
        var off = LanguageDemo.Write("Music is off", size);
        (button.uriAudioObject, button.on, button.off) = (Music, LanguageDemo.Write("Music is on", size), off);
        var face = ToolkitScene.AddSheet("Face", button.Transform, new Vector3(0, 16, -1), size * 1.4f, off);
        face.Layer = button.Object.Layer;
        button.widgetSettings.widget = face;
        // The home screen plays music of its own.
        var name = Resources.Load<AudioClip>(Song)!.Name;
        // Writes 0 only where nothing is stored, so an earlier choice survives reopening the page.
        if (!EnginePreferences.Has(name)) EnginePreferences.Set(name, 0);
    }
}
