using Vuro.ToolKit.AnimatorsTools;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;
using Vuro.ToolKit.StandardMenus.Shared;

namespace Game;

/// <summary>
/// Builds what all panels for grown-ups are made of. Places and sizes are those of <see cref="WindowLayout"/>, except that the
/// nearer of two things gets the touch.
/// </summary>
public static class PanelKit
{
    public static readonly Color Ink = new(0x22 / 255f, 0x24 / 255f, 0x3C / 255f), Sun = new(1, 0xC8 / 255f, 0x3A / 255f), Green = new(0x3D / 255f, 0xBB / 255f, 0x7E / 255f);

    /// <summary>Of a whole window, around the middle.</summary>
    public static readonly Rect Frame = new(new Vector2(-640, -360) * WindowLayout.Pixel, new Vector2(1280, 720) * WindowLayout.Pixel);

    /// <summary>The sheet behind a panel, the panel, and what can be pressed on it.</summary>
    public const float SheetDepth = 4;

    public const float ButtonDepth = -2;

    private const float Middle = 640;

    private const float KeyHeight = 95, KeyDepth = 9 * WindowLayout.Pixel;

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
        sheet.Object.AddComponent<Picture>();
        if (!isWhite) sheet.Object.AddComponent<ParentalGateBackScreen>();
        sheet.Object.AddComponent<AlphaController>().alpha = isWhite ? 1 : 0.56f;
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

    /// <summary>The white paper of a panel; touches on it do nothing.</summary>
    public static RectTransform AddPaper(Transform parent, float x, float y, float width, float height)
    {
        var paper = AddStretched("Paper", parent, "panel-paper", x, y, width, height, 100);
        paper.Object.AddComponent<BoxCollider2D>().Size = paper.RectTransform.Size;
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

    /// <param name="y">The middle of the text or, with more than one line, of its first line.</param>
    /// <param name="width">What it has to fit into.</param>
    public static PanelText AddText(string term, Transform parent, float size, float x, float y, float width, int lines = 1, string kind = "")
    {
        var rect = WindowLayout.Add(term == "" ? "Text" : term, parent, x, y, width, lines * size * 1.25f);
        var label = rect.Object.AddComponent<Label>();
        (label.FontSize, label.Color) = (size * WindowLayout.Pixel, Ink);
        if (lines > 1)
        {
            (label.Alignment, rect.Pivot) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1));
            rect.AnchoredPosition = new Vector2(x, -y + size * 0.625f) * WindowLayout.Pixel;
        }
        var text = rect.Object.AddComponent<PanelText>();
        (text.term, text.size, text.width, text.lines, text.kind) = (term, size * WindowLayout.Pixel, width * WindowLayout.Pixel, lines, kind == "" ? term : kind);
        return text;
    }

    /// <summary>A text that begins at x.</summary>
    public static PanelText AddTextFrom(string term, Transform parent, float size, float x, float y, float width, string kind = "")
    {
        var text = AddText(term, parent, size, x, y, width, 1, kind);
        text.beginsAtPlace = true;
        return text;
    }

    /// <summary>A key without a text; what is added to <paramref name="top"/> goes down with it.</summary>
    /// <param name="color">White without one.</param>
    public static T AddKey<T>(string name, Transform parent, float x, float y, float width, out Transform top, float height = KeyHeight, Color? color = null)
        where T : ButtonWidget, new()
    {
        var place = WindowLayout.Add(name, parent, x, y, 0, 0);
        place.Transform.LocalPosition += new Vector3(0, 0, ButtonDepth);
        var drawing = color == null ? "panel-key" : "panel-key-colour";
        var side = AddStretched("Side", place.Transform, drawing, 0, 0, width, height, 60, "shadow");
        var thing = AddStretched("Top", place.Transform, drawing, 0, 0, width, height, 60, "thing");
        if (color is { } own) thing.Color = own;
        top = thing.Transform;
        var key = place.Object.AddComponent<PanelKey>();
        (key.width, key.pictures) = (width * WindowLayout.Pixel, [side.RectTransform, thing.RectTransform]);
        key.area = place.Object.AddComponent<BoxCollider2D>();
        key.area.Size = new Vector2(width, height) * WindowLayout.Pixel;
        var sinking = place.Object.AddComponent<SinkingThing>();
        (sinking.thing, sinking.depth) = (top, KeyDepth);
        var button = place.Object.AddComponent<T>();
        button.widgetSettings.isTouchEffect = false;
        button.widgetSettings.touchEffect.selectedScale = Vector3.One;
        return button;
    }

    public static T AddKey<T>(string term, Transform parent, float x, float y, float width, Color? color = null) where T : ButtonWidget, new()
    {
        var button = AddKey<T>(term, parent, x, y, width, out var top, color: color);
        var text = AddText(term, top, 26, width / 2, KeyHeight / 2 - 9, 340, kind: "key");
        text.key = button.GetComponent<PanelKey>();
        return button;
    }

    /// <summary>The red cross at the corner of a panel.</summary>
    public static T AddClose<T>(Transform parent, float x, float y) where T : ButtonWidget, new() =>
        Mirror(AddThing<T>("Close", parent, "button-close", x, y, 96, 96));

    /// <summary>A drawn thing that can be pressed, and swings a little.</summary>
    /// <inheritdoc cref="AddButton"/>
    public static T AddThing<T>(string name, Transform parent, string drawing, float x, float y, float width, float height, float scale = 1) where T : ButtonWidget, new()
    {
        var button = AddButton<T>(name, parent, x, y, width, height);
        WindowLayout.AddPicture("Picture", button.Transform, drawing, 0, 0, scale);
        return button;
    }

    /// <summary>A place that can be pressed, for whatever is put there.</summary>
    /// <param name="width">Of the touch area.</param>
    public static T AddButton<T>(string name, Transform parent, float x, float y, float width, float height) where T : ButtonWidget, new()
    {
        var place = WindowLayout.Add(name, parent, x, y, 0, 0);
        place.Transform.LocalPosition += new Vector3(0, 0, ButtonDepth);
        place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(width, height) * WindowLayout.Pixel;
        var button = place.Object.AddComponent<T>();
        HomeBuilder.ActOnRelease(button.widgetSettings);
        return button;
    }
}
