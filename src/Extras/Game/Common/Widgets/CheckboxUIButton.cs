namespace Game;

/// <summary>An answer that can be given beside others: each click checks or unchecks it.</summary>
public sealed class CheckboxUIButton : Behaviour, IPointerClickHandler
{
    public EventList OnChange = new();
    [Stored] private string answer = "";
    [Stored] private UIButton uiButton = null!;
    [Stored] private SceneObject checkboxIcon = null!;

    public string Answer => answer;
    public bool IsChecked { get; private set; }

    /// <param name="icon">Shown while checked.</param>
    public void Set(string answer, UIButton button, SceneObject icon) => (this.answer, uiButton, checkboxIcon) = (answer, button, icon);

    protected override void Start() => uiButton.OnEndReaction.Add(Change);

    public void Check() => Check(!IsChecked);

    public void Check(bool value)
    {
        IsChecked = value;
        checkboxIcon.SetActive(value);
    }

    public void OnPointerClick(PointerEvent pointer) => uiButton.EmulateTouch();

    private void Change()
    {
        Check();
        OnChange.Invoke();
    }
}
