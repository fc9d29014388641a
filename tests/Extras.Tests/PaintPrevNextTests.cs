using Game.Tests;

namespace Vuro.ToolKit.Extras.Tests;

public sealed class PaintPrevNextTests() : LessonTest(showsFrames: false)
{
    [Fact]
    public void Plain_buttons_are_there_while_they_lead_somewhere()
    {
        var buttons = new SceneObject("buttons").AddComponent<PaintPrevNextController>();
        (buttons.Prev, buttons.Next) = (new SceneObject("previous").AddComponent<UIButton>(), new SceneObject("next").AddComponent<UIButton>());
        Frames(2);
        Assert.Equal((false, false), (buttons.Prev.Object.IsActive, buttons.Next.Object.IsActive));
        Choose(Fillings, ColorRow(4));
        FillAll();
        FramesUntil(() => buttons.Next.Object.IsActive);
        buttons.OnNext();
        WaitFor("body");
        FramesUntil(() => buttons.Prev.Object.IsActive);
        buttons.OnPrev();
        WaitFor("head");
    }
}
