namespace Game;

/// <summary>The way home from the other screens.</summary>
public sealed class HomePresenter : Behaviour
{
    [Stored] private ButtonBehaviour homeButton = null!;

    public event EventHandler? Click;

    public void SetUp(ButtonBehaviour button) => homeButton = button;

    protected override void Start() => homeButton.Click += (_, args) => Click.Raise(this, args);
}
