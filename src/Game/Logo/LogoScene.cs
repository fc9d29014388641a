using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Game;

/// <summary>The first scene: a felt pen writes the game's name on a white page.</summary>
public static class LogoScene
{
    /// <summary>Units of the world for a unit of the drawing.</summary>
    private const float Scale = 1.5f;

    private const float InkWidth = 70, PenWidth = 52, FlourishWidth = 13;

    private static readonly Rect Sheet = new(-488, -176, 976, 351);

    /// <summary>From back to front.</summary>
    private static readonly (string Name, Color32 Color, float Width)[] Sheets =
    [
        ("flourish", GameColors.Ink, FlourishWidth), ("ink", GameColors.Ink, InkWidth),
        ("z", GameColors.Coral, PenWidth), ("u", GameColors.Sun, PenWidth), ("n", GameColors.Leaf, PenWidth), ("a", GameColors.Aqua, PenWidth),
    ];

    private static readonly string[] Strokes = ["z", "u1", "u2", "n1", "n2", "a1", "a2", "flourish"];

    public static void Build()
    {
        ScenarioExtensionDrawLogo.Register();
        var camera = GameCameras.Add("Main Camera", 0, CameraClear.Color, -1);
        camera.Object.Tag = Camera.MainTag;
        camera.Object.AddComponent<AudioListener>();

        var tap = new SceneObject("LogoTap");
        tap.AddComponent<BoxCollider>().Size = new Vector3(10000, 10000, 1);
        tap.AddComponent<LogoTap>();
        tap.AddComponent<LogoAnalyticsComponent>();

        var word = new SceneObject("Logo").Transform;
        word.LocalScale = new Vector3(Scale, Scale, 1);
        for (var i = 0; i < Sheets.Length; i++) AddSheet(Sheets[i].Name, Sheets[i].Color, Sheets[i].Width, -i, word);
        var finished = WindowLayout.Load("logo").Build("finished", word);
        finished.Transform.LocalPosition = new Vector3(0, 0, -Sheets.Length);
        finished.AddComponent<ClipAnimation>().Clip = Resources.Load<AnimationClip>("Animation/logo/hop");
        finished.SetActive(false);
        AddMouse(word);
        new SceneObject("Voices").AddComponent<AudioBundleInitializer>();
        if (PromoSlotBuilder.IsWanted) new SceneObject("Other apps").AddComponent<StartPromo>();
        var writing = new SceneObject("Writing", word).AddComponent<ScenarioPlayer>();
        writing.SourceCode = Resources.Load<TextWithFieldsAsset>("Logo/writing");
    }

    private static void AddSheet(string name, Color color, float width, float depth, Transform word)
    {
        var sheet = new SceneObject(name, word).AddComponent<LogoPaintable>();
        sheet.Transform.LocalPosition = new Vector3(0, 0, depth);
        (sheet.Region, sheet.BrushColor, sheet.BrushSize, sheet.IsSharp) = (Sheet, color, width, true);
        sheet.Enabled = false;
    }

    private static void AddMouse(Transform word)
    {
        var mouse = new SceneObject("Mouse", word).AddComponent<MouseEmulator>();
        mouse.UserInput = false;
        var hand = mouse.Object.AddComponent<ClipAnimation>();
        (hand.AnimatePhysics, hand.PlayAutomatically) = (true, false);
        foreach (var stroke in Strokes) hand.AddClip(Resources.Load<AnimationClip>("Animation/logo/" + stroke)!, stroke);
    }
}
