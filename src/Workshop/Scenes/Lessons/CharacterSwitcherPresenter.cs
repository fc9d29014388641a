/*
 * Turns clicks on the buttons into events and shows a caption, so that a listener need not know
 * the buttons. The fields must be set before Start, which connects them.
 */
namespace Workshop;

/// <summary>Leads from one picture to the next.</summary>
public sealed class CharacterSwitcherPresenter : Behaviour
{
    public Button previous = null!, replay = null!, next = null!;
    public Label label = null!;

    public event EventHandler? OnPrevPressed, OnReplayPressed, OnNextPressed;

    public void SetText(string text) => label.Text = text;

    protected override void Start()
    {
        previous.OnClick.Add(() => OnPrevPressed.Raise(this, EventArgs.Empty));
        replay.OnClick.Add(() => OnReplayPressed.Raise(this, EventArgs.Empty));
        next.OnClick.Add(() => OnNextPressed.Raise(this, EventArgs.Empty));
    }
}
