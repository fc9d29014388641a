using Vuro.Engine;

namespace Game;

/// <summary>The way home from a screen.</summary>
public sealed class HomePresenter : Component
{
    public ButtonBehaviour homeButton = null!;

    public event EventHandler? Click;

    protected override void Wake() => homeButton.Click += OnClick;

    protected override void OnDestroy() => homeButton.Click -= OnClick;

    private void OnClick(object? sender, EventArgs e) => Click?.Invoke(this, e);
}
