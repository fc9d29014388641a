namespace Game;

/// <content>The names of all tools.</content>
public sealed partial class ChooseModePresenter
{
    /// <summary>Each has a row in <see cref="DrawingTool"/>. Settings and reports keep the numbers, so none may change; the next one is twice the last.</summary>
    [Flags]
    public enum Mode { None = 0, Sticker = 1, Pencil = 2, Marker = 4, Filling = 8, Patterns = 16, Eraser = 32, All = int.MaxValue }
}
