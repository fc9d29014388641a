using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ExitForm;
using static Vuro.ToolKit.StandardMenus.ExitForm.ExitFormSelectAnswer;

namespace Game;

/// <summary>Builds the question whether to go on painting or to leave. It needs no words.</summary>
internal static class ExitFormBuilder
{
    public static void RegisterTemplates() => Resources.RegisterTemplate("UI/exitForm", Build);

    private static SceneObject Build()
    {
        var root = PanelKit.AddRoot("Exit form");
        var view = root.Object.AddComponent<ExitFormUIView>();
        PanelKit.AddSheet<ButtonWidget>(root.Transform);
        var panel = PanelKit.AddPanel(root.Transform);
        PanelKit.AddPaper(panel, 640, 364, 900, 480);
        var stay = AddAnswer(view, ExitFormAnswerType.CloseForm, panel, "button-draw", 440, 364, 0.94f, 1.5f, new Vector2(390, 384));
        stay.AddComponent<ClipAnimation>().Clip = Resources.Load<AnimationClip>("Animation/home/choice-draw");
        stay.AddComponent<ChosenPicture>();
        var leave = AddAnswer(view, ExitFormAnswerType.ExitGame, panel, "panel-door", 880, 372, 0.8f, -1.5f, new Vector2(304, 324), toMiddle: -14);
        // Before the door.
        var guest = WindowLayout.Add("Waving", leave.Transform.Parent!, 782 - 880, 511 - 372, 0, 0).Object.AddComponent<PanelGuest>();
        (guest.scale, guest.gesture) = (0.175f, "Right_Arm");
        return root.Object;
    }

    /// <param name="toMiddle">From there to the middle of what the drawing shows.</param>
    private static SceneObject AddAnswer(ExitFormUIView view, ExitFormAnswerType answer, Transform panel, string drawing, float x, float y, float scale, float turn, Vector2 size, float toMiddle = 0)
    {
        var place = WindowLayout.Add(drawing, panel, x + toMiddle, y, 0, 0);
        place.Transform.LocalPosition += new Vector3(0, 0, PanelKit.ButtonDepth);
        place.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
        PanelKit.Mirror(place);
        place.Object.AddComponent<BoxCollider2D>().Size = size * WindowLayout.Pixel;
        var picture = WindowLayout.AddParts("Picture", place.Transform, drawing, -toMiddle, 0, scale);
        var button = place.Object.AddComponent<ExitFormSelectAnswer>();
        (button.uiView, button.Answer) = (view, answer);
        place.Object.AddComponent<SinkingThing>().thing = picture.Transform.Parent;
        return picture;
    }
}
