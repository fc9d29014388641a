/*
 * Shows the older toolkit's small components on the notes of a paper page, with a key for each.
 * Build puts the drawings on their notes, adds the painter and the music, and ties the keys to the
 * private methods. Most keys work as switches, and their state is read from the scene itself where
 * possible: a component that is there or not, a colour, a level. The recorder and the camera's
 * former size are kept in fields. Components that need their values before they wake are added
 * while wakes are held.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.AnimatorsTools;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings;
using Vuro.ToolKit.Legacy;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>The older toolkit's small components, a key for each.</summary>
public sealed class SmallThings : Behaviour
{
    private const int FadeFrames = 60;
    private const float SplashTime = 1.5f, NoteScale = 0.95f;

    private PaperPage page = null!;
    private SceneObject flower = null!, heart = null!, crown = null!, hand = null!;
    private ColorReplacementTools painter = null!;
    private RestartFonAudio music = null!;
    /// <summary>
    /// Null while nothing is recorded, so it also tells Record which way to switch.
    /// </summary>
    private AnimToPictures? recorder;
    /// <summary>
    /// The main camera's size from before it was fitted, or 0 while it has not been, so it serves
    /// as the switch too.
    /// </summary>
    private float cameraSize;

    private sealed record Recording(TouchMarkerMode Mode) : ITouchMarkerSettings;

    public static void Build(Camera interfaceCamera)
    {
        var things = new SceneObject("Small things").AddComponent<SmallThings>();
        var page = things.page = new PaperPage(interfaceCamera, "Small things", "Each key shows a component at work.");
        things.flower = Put("sticker-flower", 0);
        things.heart = Put("sticker-heart", 0);
        things.crown = Put("sticker-crown", 1);
        things.hand = Put("hint-hand", 3, 0.6f);
        things.AddPainter(page.Notes[2]);
        things.AddMusic();
        var fade = things.flower.AddComponent<ZvTransparentEffect>();
        fade.targetInvertedEffect = things.heart;
        // The flower starts shown and the heart, its inverted partner, hidden. Fade relies on the
        // two being opposite.
        fade.SetTransparent(1);
        things.hand.SetActive(false);

        page.AddRow(0, "On notes", ("Fade", things.Fade), ("Resize", things.Resize), ("Recolour", things.Recolour), ("Show touches", things.ShowTouches), ("Splash", things.Splash));
        page.AddRow(1, "Screen", ("Size for menus", things.FitCamera), ("Record", things.Record), ("Rest music", things.RestMusic));
        page.AddRow(2, "Facts", ("Versions", things.TellVersions), ("Names", things.TellNames));

        // Builds a drawing by its name as a child of the given note. The depth keeps a scale of 1,
        // as only width and height are to shrink.
        SceneObject Put(string drawing, int note, float scale = NoteScale)
        {
            var thing = WindowLayout.Load(drawing).Build(drawing, page.Notes[note]);
            thing.Transform.LocalScale = new Vector3(scale, scale, 1);
            return thing;
        }
    }

    /// <summary>As a clip's event does: the flower goes and the heart comes, or the other way round.</summary>
    private void Fade(ButtonWidget key)
    {
        // The heart's colour tells the state, so no field can disagree with it. Above 0.5 the
        // heart counts as shown and the flower comes back; at 0.3, halfway through a fade, it
        // still counts as hidden and the flower is sent to 0. The heart must have a renderer, or
        // First throws.
        var isGone = heart.GetComponentsInChildren<Renderer>().First().Material!.Color.A > 0.5f;
        flower.GetComponent<ZvTransparentEffect>()!.OnTransparent(isGone ? 1 : 0, FadeFrames);
    }

    /// <summary>Stretches the crown as if the screen's shape were in its list, or gives it its own shape back.</summary>
    private void Resize(ButtonWidget key)
    {
        if (crown.GetComponent<ZvResizerX>() is { } resizer)
        {
            Destroy(resizer);
            // Taking the resizer away does not bring the old shape back, so the scale is set by
            // hand.
            crown.Transform.LocalScale = new Vector3(NoteScale, NoteScale, 1);
        }
        else
        {
            // The list must be filled before the resizer wakes. The hold ends with this block, so
            // the width told below is the one after waking.
            using var hold = Scenes.HoldWakes();
            crown.AddComponent<ZvResizerX>().aspectScaleCorrect = [AppState.instance.aspect];
        }
        page.Tell($"the crown is {crown.Transform.LocalScale.X:0.00} wide");
    }

    private void Recolour(ButtonWidget key)
    {
        // Any colour but Sun turns into Sun, and Sun into Leaf, so repeated presses go to and fro
        // between the two.
        painter.newColor = painter.newColor == (Color)GameColors.Sun ? GameColors.Leaf : GameColors.Sun;
        painter.Replace();
        page.Tell("written to recoloured/spots.png");
    }

    /// <summary>The hand is there in recordings only, and now this is one.</summary>
    private void ShowTouches(ButtonWidget key)
    {
        // A container of its own carries the touch mode, so the game's own services keep their
        // settings. It is started before it injects, and the marker has its hand by then.
        var services = new ServiceContainer();
        services.BindInstance<ITouchMarkerSettings>(new Recording(TouchMarkerMode.Touch));
        services.Start();
        var marker = Object.AddComponent<EnableTouchIfMarketing>();
        marker.touch = hand;
        services.Inject(marker);
    }

    /// <summary>As if the system's own picture were still shown: time stands, and what lies on the notes waits.</summary>
    private void Splash(ButtonWidget key)
    {
        // An inactive first note means that a splash is still up, and a second one must not start
        // over it.
        if (!page.Notes[0].Object.IsActive) return;
        // Counted in real time, because the game's time stands still meanwhile and would never
        // reach the end. Pressed at 10 s, the splash is over from 11.5 s on.
        var end = Time.Real + SplashTime;
        WaitForSplashScreen.IsSplashFinished = () => Time.Real >= end;
        using var hold = Scenes.HoldWakes();
        new SceneObject("Splash").AddComponent<WaitForSplashScreen>().objects = [.. page.Notes.Select(static n => n.Object)];
    }

    private void FitCamera(ButtonWidget key)
    {
        var camera = Camera.Main!;
        // The right side is read before anything is written, so this needs no helper: with 300
        // kept, the camera gets 300 and the field 0.
        if (cameraSize > 0) (camera.OrthographicSize, cameraSize) = (cameraSize, 0);
        else
        {
            cameraSize = camera.OrthographicSize;
            camera.Object.AddComponent<CameraSizeToUIView>();
        }
        PaperPage.Mark(key, cameraSize > 0);
        // The orthographic size is half of the visible height, hence the doubling.
        page.Tell($"the main camera shows {2 * camera.OrthographicSize:0} units");
    }

    /// <summary>Writes what happens on the notes as pictures, until it is touched again.</summary>
    private void Record(ButtonWidget key)
    {
        if (recorder != null)
        {
            // The recorder sits on its own camera's object, so destroying that object takes the
            // camera away as well.
            Destroy(recorder.Object);
            recorder = null;
            page.Tell($"{Directory.GetFiles(Path.Combine(DataFolder.Path, "recorded")).Length} pictures in the folder recorded");
        }
        else
        {
            // The path and the scale are set after the component is added, so its waking has to
            // wait until the end of this block.
            using var hold = Scenes.HoldWakes();
            recorder = GameCameras.Add("Recorder", -1, CameraClear.Color, 1).Object.AddComponent<AnimToPictures>();
            (recorder.path, recorder.scaleFrame) = (Path.Combine(DataFolder.Path, "recorded", "notes"), 0.25f);
        }
        PaperPage.Mark(key, recorder != null);
    }

    /// <summary>The music rests as if another scene were shown.</summary>
    private void RestMusic(ButtonWidget key)
    {
        // A level equal to this scene's index means that the music belongs here. The press then
        // sets -1, and the key is marked while the music rests.
        var isAway = music.foneAudioLevel == Scenes.Active.BuildIndex;
        music.foneAudioLevel = isAway ? -1 : Scenes.Active.BuildIndex;
        PaperPage.Mark(key, isAway);
    }

    /// <summary>What a text means as a version, and its codes for the app and for bundles.</summary>
    private void TellVersions(ButtonWidget key)
    {
        foreach (var version in new[] { ZvCommonUtils.appVersion, "1.9.99.1000", "2.3" })
            page.Tell($"{version}: {ZvCommonUtils.GetAppVersion(version)}, {ZvCommonUtils.GetAppBundleCode(version)}, {ZvCommonUtils.GetAssetBundleCode(version)}");
    }

    private void TellNames(ButtonWidget key)
    {
        // Looked up before it is added, so that pressing again does not pile up components. The
        // same goes for the uid below, which therefore stays the same from press to press.
        var link = Object.GetComponent<UriLabel>() ?? Object.AddComponent<UriLabel>();
        link.uriSettings.defaultUri = "https://apps.example/";
        page.Tell($"preferences of this page: {ZvCommonUtils.GetObjectTypeForEnginePrefs(this)}");
        page.Tell($"its link here: {link.GetUri()}");
        page.Tell($"a name of its own: {(Object.GetComponent<ZvSceneObjectUid>() ?? Object.AddComponent<ZvSceneObjectUid>()).uid[..13]}…");
    }

    private void AddMusic()
    {
        music = new SceneObject("Music").AddComponent<RestartFonAudio>();
        music.foneAudioLevel = Scenes.Active.BuildIndex;
        var player = music.Object.AddComponent<AudioSource>();
        (player.Clip, player.Loop) = (Resources.Load<AudioClip>("Sounds/Dance"), true);
        player.Play();
    }

    /// <summary>A small picture with dark spots, which get another colour.</summary>
    private void AddPainter(Transform note)
    {
        const int size = 64, step = 16;
        var picture = new Texture2D(size, size) { Name = "spots" };
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                // Measures from the middle of a 16 pixel cell: the offsets run from -7.5 to 7.5,
                // and the half keeps the spot symmetric. The 25 is a squared radius of 5, so 64
                // pixels give four by four round spots.
                var (dx, dy) = (x % step - step / 2 + 0.5f, y % step - step / 2 + 0.5f);
                picture.SetPixel(x, y, dx * dx + dy * dy < 25 ? GameColors.Ink : Color.White);
            }
        picture.Apply();
        var shown = new SceneObject("Spots", note).AddComponent<Picture>();
        (shown.Texture, shown.RectTransform.Size, shown.TakesPointers) = (picture, new Vector2(170), false);
        painter = Object.AddComponent<ColorReplacementTools>();
        (painter.image, painter.path) = (shown, "recoloured");
    }
}
