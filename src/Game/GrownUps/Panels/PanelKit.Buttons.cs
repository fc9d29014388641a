using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <content>All that can be pressed.</content>
public static partial class PanelKit
{
    private const float KeyHeight = 95, KeyDepth = 9 * WindowLayout.Pixel;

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

    /// <param name="color">Only what the panel is there for has one.</param>
    public static T AddKey<T>(string term, Transform parent, float x, float y, float width, Color? color = null) where T : ButtonWidget, new()
    {
        var button = AddKey<T>(term, parent, x, y, width, out var top, color: color);
        var text = AddText(term, top, 26, 0, KeyHeight / 2 - 9, 340, kind: "key");
        // In the middle of a key that grows, too.
        var place = text.GetComponent<RectTransform>()!;
        place.AnchorMin = place.AnchorMax = new Vector2(0.5f, 1);
        text.key = button.GetComponent<PanelKey>();
        if (color != null) button.Object.AddComponent<SelectionRank>().isFirst = true;
        return button;
    }

    /// <summary>The red cross at the corner of a panel.</summary>
    public static T AddClose<T>(Transform parent, float x, float y) where T : ButtonWidget, new()
    {
        var close = Mirror(AddThing<T>("Close", parent, "button-close", x, y, 96, 96));
        close.Object.AddComponent<SelectionRank>().isLast = true;
        return close;
    }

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
        ScreenKit.ActOnRelease(button.widgetSettings);
        return button;
    }
}
