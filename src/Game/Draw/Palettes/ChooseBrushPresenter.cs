namespace Game;

/// <summary>The palette of stickers, or of patterns.</summary>
public sealed class ChooseBrushPresenter : Palette
{
    public ChooseBrushButton[] buttons = [];

    public event EventHandler<OnBrushChangedEventArgs>? OnBrushChanged;

    protected override PaletteButton FirstButton => buttons[0];

    public void InitPalette()
    {
        foreach (var button in buttons) button.OnClick.Add(() => OnButtonPressed(button));
    }

    public void OnButtonPressed(ChooseBrushButton button)
    {
        if (!CanSelect(button)) return;
        Select(button);
        OnBrushChanged.Raise(this, new OnBrushChangedEventArgs(button.BrushType));
    }

    protected override void Press(PaletteButton button) => OnButtonPressed((ChooseBrushButton)button);
}

public sealed class OnBrushChangedEventArgs(BrushType brushType) : EventArgs
{
    public BrushType BrushType { get; } = brushType;
}
