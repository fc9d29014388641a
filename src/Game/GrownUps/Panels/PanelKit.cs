using Vuro.ToolKit.AnimatorsTools;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.Shared;

namespace Game;

/// <summary>
/// Builds what all panels for grown-ups are made of. Places and sizes are those of <see cref="WindowLayout"/>, except that the
/// nearer of two things gets the touch.
/// </summary>
public static partial class PanelKit
{
    /// <summary>Of a whole window, around the middle.</summary>
    public static readonly Rect Frame = new(default, new Vector2(1280, 720) * WindowLayout.Pixel);

    /// <summary>The sheet behind a panel, the panel, and what can be pressed on it.</summary>
    public const float SheetDepth = 4;

    public const float ButtonDepth = -2;

    /// <summary>Where the upper edge of all panels with a guest is.</summary>
    public const float EdgeBelowGuest = 310;

    private const float Middle = 640;

    /// <summary>Plays a clip of the panels once.</summary>
    public static ClipAnimation Move(SceneObject target, string clip)
    {
        using var hold = Scenes.HoldWakes();
        var motion = target.AddComponent<ClipAnimation>();
        motion.Clip = Resources.Load<AnimationClip>("Animation/panels/" + clip) ?? throw new ArgumentException($"There is no clip '{clip}' for panels.");
        motion.WrapMode = ClipWrap.Once;
        return motion;
    }

    /// <summary>Adds a menu without anything in it.</summary>
    /// <param name="movesItself">It comes and leaves by a controller of its own.</param>
    public static MenuRoot AddRoot(string name, bool movesItself = false)
    {
        var root = new SceneObject(name) { Layer = GameLayers.Menus };
        root.AddComponent<Canvas>();
        root.AddComponent<TouchBarrier>();
        root.AddComponent<PanelTexts>();
        if (!movesItself) Move(root, "panel-comes");
        return root.AddComponent<MenuRoot>();
    }

    /// <summary>What comes and leaves with the menu, but for the sheet and the guest behind it.</summary>
    public static Transform AddPanel(Transform root)
    {
        var panel = AddGroup("Panel", root);
        panel.Object.AddComponent<PanelWay>();
        return panel;
    }

    /// <summary>A part of the menu that moves as one; things in it have their places in the window.</summary>
    public static Transform AddGroup(string name, Transform parent)
    {
        var isInside = parent.GetComponent<RectTransform>() != null;
        return WindowLayout.Add(name, parent, isInside ? 640 : 0, isInside ? 360 : 0, 1280, 720).Transform;
    }

    /// <summary>A part of a panel with things around <paramref name="middle"/> that changes sides as a whole: within it nothing is mirrored.</summary>
    public static Transform AddSide(string name, Transform panel, float middle)
    {
        var side = AddGroup(name, panel);
        side.Object.AddComponent<MirroredPlace>().SetUp((2 * Middle - middle) * WindowLayout.Pixel);
        return side;
    }

    /// <summary>Lets a thing change sides about the middle of the window, where all panels are.</summary>
    public static T Mirror<T>(T thing) where T : Component
    {
        thing.Object.AddComponent<MirroredPlace>().SetUp(Middle * WindowLayout.Pixel);
        return thing;
    }

    /// <summary>Darkens all that lies behind the menu and takes its touches.</summary>
    /// <param name="isWhite">Hides it altogether.</param>
    public static T AddSheet<T>(Transform root, bool isWhite = false) where T : ButtonWidget, new()
    {
        var sheet = WindowLayout.Add(isWhite ? "White" : "Sheet", root, 0, 0, 4000, 4000);
        sheet.Transform.LocalPosition = new Vector3(0, 0, SheetDepth);
        if (!isWhite) sheet.Object.AddComponent<DarkSheet>();
        sheet.Object.AddComponent<Picture>();
        if (isWhite) sheet.Object.AddComponent<AlphaController>();
        else sheet.Object.AddComponent<ParentalGateBackScreen>();
        sheet.Object.AddComponent<BoxCollider2D>().Size = sheet.Size;
        var button = sheet.Object.AddComponent<T>();
        (button.widgetSettings.isTouchEffect, button.widgetSettings.isAudioEffect) = (false, false);
        button.widgetSettings.touchEffect.selectedScale = Vector3.One;
        return button;
    }

    /// <summary>Lets the animal of the screen look over the panel that follows.</summary>
    public static void AddGuest(Transform root)
    {
        var place = WindowLayout.Add("Guest", AddGroup("Behind", root), 640, 470, 0, 0);
        var guest = place.Object.AddComponent<PanelGuest>();
        (guest.scale, guest.looksOver) = (0.437f, true);
    }

    /// <summary>The white paper of a panel; touches on it do nothing. The window will show all of it.</summary>
    public static RectTransform AddPaper(Transform parent, float x, float y, float width, float height)
    {
        var paper = AddStretched("Paper", parent, "panel-paper", x, y, width, height, 100);
        paper.Object.AddComponent<BoxCollider2D>().Size = paper.RectTransform.Size;
        if (parent.Object.GetComponentInParent<MenuRoot>() is { } menu) menu.size = Vector2.Max(menu.size, new Vector2(width, height));
        return paper.RectTransform;
    }

    /// <summary>What a small panel is about, leaning at its corner.</summary>
    public static void AddCornerThing(Transform panel, string drawing, float x, float y)
    {
        var thing = WindowLayout.AddPicture("Thing", panel, drawing, x, y, 1.5f);
        thing.Transform.LocalEulerAngles = new Vector3(0, 0, 8);
        Mirror(thing);
    }

    /// <param name="corners">So much of each corner keeps its shape, in units of the drawing.</param>
    public static Picture AddStretched(string name, Transform parent, string drawing, float x, float y, float width, float height, float corners, string? part = null)
    {
        var picture = WindowLayout.Add(name, parent, x, y, width, height).Object.AddComponent<Picture>();
        (picture.Art, picture.Corners, picture.Part, picture.TakesPointers) = (WindowLayout.Load(drawing), corners, part, false);
        return picture;
    }

    /// <summary>The turtle with reading glasses: what follows is for grown-ups.</summary>
    public static RectTransform AddTurtle(Transform parent, float x, float y, float scale)
    {
        const float inner = 0.98f;
        var turtle = WindowLayout.Add("Turtle", parent, x, y, 0, 0);
        WindowLayout.AddPicture("Disc", turtle.Transform, "disc", 0, 0, scale);
        var face = WindowLayout.Add("Face", turtle.Transform, 0, 1, 0, 0);
        var portrait = WindowLayout.Add("Portrait", face.Transform, 0, 0, 0, 0).Object.AddComponent<Picture>();
        (portrait.Art, portrait.TakesPointers) = (Resources.Load<VectorPicture>("Art/turtle/turtle-portrait"), false);
        portrait.SetNativeSize(WindowLayout.Pixel / 2 * scale * inner);
        WindowLayout.AddPicture("Glasses", face.Transform, "gate-glasses", 0, 0, scale * inner);
        return turtle;
    }
}
