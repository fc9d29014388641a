namespace Game;

/// <summary>Tells the reports when the game is hidden and shown again.</summary>
public sealed class AnalyticsEvents : Behaviour
{
    static AnalyticsEvents() => StaticState.OnReset(static () => OnApplicationPauseEvent = null);

    public static event EventHandler<AppPauseEventArgs>? OnApplicationPauseEvent;

    protected override void OnPause(bool paused) => OnApplicationPauseEvent.Raise(this, new AppPauseEventArgs(paused));
}

public sealed class AppPauseEventArgs(bool pause) : EventArgs
{
    /// <summary>False when the game goes on.</summary>
    public bool Pause { get; } = pause;
}
