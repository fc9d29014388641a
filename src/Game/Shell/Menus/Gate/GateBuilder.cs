/*
 * Registers two build methods as templates under resource paths: a gate that asks for a sum, and
 * the background behind it. AddGate makes what does not depend on the kind of question, and
 * BuildSum adds the problem and the answers to the panel it hands back.
 */
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Game;

/// <summary>Builds the gates before everything that is for grown-ups: the question on the left, the answer on the right.</summary>
internal static class GateBuilder
{
    private const float Left = 424, Width = 340;

    public static void RegisterTemplates()
    {
        Resources.RegisterTemplate("MeshUI/ParentalGate/sum", BuildSum);
        Resources.RegisterTemplate("MeshUI/ParentalGate/background", BuildBackground);
    }

    private static SceneObject BuildSum()
    {
        var gate = AddGate<ParentalGateSumUIView>("Gate with a sum", "zuna/GATE_SUM", out var panel, out var title);
        gate.TitleText = title;
        // Left empty here, like the answers; the gate gets the labels to write into.
        gate.ProblemText = PanelKit.AddText("", panel, 84, Left, 474, Width, kind: "sum").GetComponent<Label>()!;
        // Three keys at heights 232, 366 and 500. Each is 118 high, which leaves 16 between them.
        gate.AnswerButtons = [.. Enumerable.Range(0, 3).Select(i => AddAnswer(panel, 232 + 134 * i))];
        return gate.Object;
    }

    private static ParentalGateAnswerButton AddAnswer(Transform panel, float y)
    {
        var button = PanelKit.AddKey<ButtonWidget>("Answer", panel, 846, y, 250, out var top, height: 118);
        // The text is placed within the key, not the window: 125 is half the key's width of 250.
        // It hangs on the key's top, so it goes where the top goes.
        return new() { Button = button, Text = PanelKit.AddText("", top, 54, 125, 49, 200, kind: "answer").GetComponent<Label>()! };
    }

    /// <summary>
    /// Hands out the panel and the title because the caller needs both to complete a gate of its
    /// own type.
    /// </summary>
    private static T AddGate<T>(string name, string task, out Transform panel, out Label title) where T : ParentalGateUIView, new()
    {
        var root = PanelKit.AddRoot(name);
        var gate = root.Object.AddComponent<T>();
        gate.DialogFittingOptions.FrameRect = PanelKit.Frame;
        panel = PanelKit.AddGroup("Panel", root.Transform);
        gate.FrameRoot = PanelKit.AddPaper(panel, 640, 364, 860, 556).Object;
        var turtle = PanelKit.AddTurtle(panel, Left, 200, 1.08f);
        // The movement does not play by itself when the gate appears; HeadShake is put on the same
        // face.
        PanelKit.Move(turtle.Transform.Find("Face")!.Object, "shake-head").PlayAutomatically = false;
        turtle.Transform.Find("Face")!.Object.AddComponent<HeadShake>();
        title = PanelKit.AddText("zuna/GATE_TITLE", panel, 30, Left, 292, Width).GetComponent<Label>()!;
        PanelKit.AddText(task, panel, 22, Left, 340, Width, 3);
        gate.CloseButton = PanelKit.AddClose<ButtonWidget>(panel, 1062, 96);
        // The close button is its own root, so hiding or showing the root affects the whole key.
        gate.CloseButtonRoot = gate.CloseButton.Object;
        return gate;
    }

    private static SceneObject BuildBackground()
    {
        var root = new SceneObject("Background") { Layer = GameLayers.Menus };
        var background = root.AddComponent<FullscreenDialogBackground>();
        // The sheet is itself a button, so the area around the gate can take taps.
        background.Background = PanelKit.AddSheet<ButtonWidget>(root.Transform).Transform;
        background.BackgroundZ = PanelKit.SheetDepth;
        // An object of its own for the back key, without a touch effect, as there is nothing to be
        // seen.
        background.EscapeButton = new SceneObject("Back key", root.Transform).AddComponent<ParentalGateEscapeButton>();
        background.EscapeButton.widgetSettings.isTouchEffect = false;
        return root;
    }
}
