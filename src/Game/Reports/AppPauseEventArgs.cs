namespace Game;

public sealed class AppPauseEventArgs(bool pause) : EventArgs
{
    /// <summary>False when the game goes on.</summary>
    public bool Pause { get; } = pause;
}
