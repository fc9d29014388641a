namespace Game.Tests;

public sealed class AnswerButtonTests : EngineTest
{
    [Fact]
    public void Answers_are_chosen_or_checked()
    {
        const float step = 0.05f;
        var (heard, pointer) = (new List<string>(), new PointerEvent());
        var (toggleIcon, checkIcon) = (new SceneObject("icon"), new SceneObject("icon"));
        var (first, second) = (new SceneObject("first").AddComponent<UIButton>(), new SceneObject("second").AddComponent<UIButton>());
        var toggle = new SceneObject("toggle").AddComponent<ToggleUIButton>();
        toggle.Set("three", first, toggleIcon);
        toggle.OnClick += heard.Add;
        var box = new SceneObject("box").AddComponent<CheckboxUIButton>();
        box.Set("music", second, checkIcon);
        box.OnChange.Add(() => heard.Add("changed"));
        box.Check(false);
        Frames(1, step);
        toggle.OnPointerClick(pointer);
        box.OnPointerClick(pointer);
        Frames(12, step);
        Assert.Equal((true, true, true), (toggle.IsToggled, box.IsChecked, checkIcon.IsActive));
        Assert.Contains("three", heard);
        box.OnPointerClick(pointer);
        Frames(12, step);
        Assert.Equal((false, false, 2), (box.IsChecked, checkIcon.IsActive, heard.Count(h => h == "changed")));
    }
}
