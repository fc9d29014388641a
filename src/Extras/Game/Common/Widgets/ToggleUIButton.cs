namespace Game;

/// <summary>One of several answers: a click chooses it. Whoever asks the question switches the others off.</summary>
public sealed class ToggleUIButton : Behaviour, IPointerClickHandler
{
    public EventList OnStartReaction = new();
    [Stored] private string answer = "";
    [Stored] private UIButton uiButton = null!;
    [Stored] private SceneObject toggleIcon = null!;

    public event Action<string>? OnClick;

    public string Answer => answer;
    public bool IsToggled { get; private set; }

    /// <param name="icon">Shown while this answer is the chosen one.</param>
    public void Set(string answer, UIButton button, SceneObject icon) => (this.answer, uiButton, toggleIcon) = (answer, button, icon);

    protected override void Start()
    {
        uiButton.OnEndReaction.Add(Choose);
        uiButton.OnStartReaction.Add(OnStartReaction.Invoke);
    }

    public void Toggle(bool toggled)
    {
        IsToggled = toggled;
        toggleIcon.SetActive(toggled);
    }

    public void OnPointerClick(PointerEvent pointer) => uiButton.EmulateTouch();

    private void Choose()
    {
        OnClick.Raise(answer);
        Toggle(true);
    }
}
