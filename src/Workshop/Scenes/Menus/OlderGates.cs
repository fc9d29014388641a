/*
 * Builds two older gates by hand, from a controller component and drawn parts, instead of loading
 * a template. Open does what both share: it refuses while a gate is up, makes root, controller and
 * panel, and connects the three endings to the page. The fill callback then adds what one gate
 * needs, and the root is placed last. Wakes are held throughout, so the controller finds its
 * fields set.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Legacy;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>The two gates that templates of older games carry with them.</summary>
public static class OlderGates
{
    /// <summary>A mouse has one finger, so that it can only close this one.</summary>
    public static string? ShowTwoFingers(MenuPage page) => Open<ParentalGateController>(page, "Two fingers, downwards", (panel, root, gate) =>
    {
        gate.closeBtnBound = PanelKit.AddClose<ButtonWidget>(panel, 940, 220).GetComponent<BoxCollider2D>();
        // The hands stand at 580 and 700, evenly about the panel's middle at 640.
        for (var finger = 0; finger < 2; finger++) WindowLayout.AddPicture("Finger", panel, "hint-hand", 580 + 120 * finger, 420);
    });

    public static string? ShowSum(MenuPage page) => Open<ParentalGateControllerUni>(page, "The older sum", (panel, root, gate) =>
    {
        gate.question = AddLabel(panel, 84, 640, 352).Object;
        gate.answers = PanelKit.AddGroup("buttons", panel).Object;
        // Three answers at 460, 640 and 820. Their labels start empty.
        for (var i = 0; i < 3; i++)
            AddLabel(AddAnswer(WindowLayout.Add("Answer", gate.answers.Transform, 460 + 180 * i, 480, 0, 0), "panel-key", root), 48, 0, -8);
        // Closing is an answer with a flag. It hangs on the panel, not under gate.answers, so it
        // is not counted among the three.
        AddAnswer(WindowLayout.Add("Close", panel, 940, 220, 0, 0), "button-close", root).GetComponent<ParentalGateSelectAnswer>()!.isCloseButton = true;
    });

    private static string? Open<T>(MenuPage page, string title, Action<Transform, SceneObject, T> fill) where T : BaseParentalGateController, new()
    {
        // Asked before anything is built, so a refusal leaves nothing behind.
        if (AppState.instance.isShowParentalGate) return "Another gate is open.";
        using var hold = Scenes.HoldWakes();
        var root = PanelKit.AddRoot(title);
        var gate = root.Object.AddComponent<T>();
        PanelKit.AddSheet<ButtonWidget>(root.Transform);
        var panel = PanelKit.AddPanel(root.Transform);
        PanelKit.AddPaper(panel, 640, 390, 660, 400);
        AddLabel(panel, 30, 640, 250).Text = title;
        gate.ParentalGateSuccessEvent += _ => page.Tell(title + ": passed");
        gate.ParentalGateRejectEvent += _ => page.Tell(title + ": failed");
        gate.ParentalGateCloseEvent += _ => page.Tell(title + ": closed");
        fill(panel, root.Object, gate);
        MenuBrowser.Place(root.Object);
        return null;
    }

    private static Transform AddAnswer(RectTransform place, string drawing, SceneObject gate)
    {
        place.Transform.LocalPosition += new Vector3(0, 0, PanelKit.ButtonDepth);
        var picture = WindowLayout.AddPicture("Picture", place.Transform, drawing, 0, 0);
        // Drawing measures become world units through Pixel; without it the touch area would not
        // fit the picture.
        place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(130, 96) * WindowLayout.Pixel;
        place.Object.AddComponent<ParentalGateSelectAnswer>().parentalGateController = gate;
        place.Object.AddComponent<SinkingThing>().thing = picture.Transform;
        return place.Transform;
    }

    private static Label AddLabel(Transform parent, float size, float x, float y) => PanelKit.AddText("", parent, size, x, y, 600, kind: $"{size}").GetComponent<Label>()!;
}
