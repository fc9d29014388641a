namespace Game;

public sealed class OnBrushChangedEventArgs(BrushType brushType) : EventArgs
{
    public BrushType BrushType { get; } = brushType;
}
