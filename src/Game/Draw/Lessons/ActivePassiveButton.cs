namespace Game;

/// <summary>A button with a look of its own while it must not be pressed.</summary>
public sealed class ActivePassiveButton
{
    private readonly UIButton button;
    private readonly SceneObject activeState, passiveState;
    private bool isActive;

    public ActivePassiveButton(UIButton button)
    {
        this.button = button;
        activeState = button.Transform.Find("ActiveState")!.Object;
        passiveState = button.Transform.Find("PassiveState")!.Object;
        SetActive(true);
    }

    public void SetActive(bool active)
    {
        if (active == isActive) return;
        isActive = active;
        activeState.SetActive(active);
        passiveState.SetActive(!active);
        button.Enabled = active;
    }
}
