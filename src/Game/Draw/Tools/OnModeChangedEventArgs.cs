namespace Game;

public sealed class OnModeChangedEventArgs(ChooseModePresenter.Mode mode) : EventArgs
{
    public ChooseModePresenter.Mode Mode { get; } = mode;
}
