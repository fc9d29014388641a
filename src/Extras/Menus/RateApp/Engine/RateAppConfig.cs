namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>A wish to ask for a rating.</summary>
public sealed class RateAppConfig : MenuConfig
{
    /// <summary>Asks whatever the counters say.</summary>
    public bool ForceShow { get; init; }
}

/// <summary>Who wants to hear when all that follows from the question is over.</summary>
public sealed class RateAppEvents(Action<RateAppFinishEventArgs>? finished = null)
{
    public event Action<RateAppFinishEventArgs>? Finished = finished;

    public void FireFinished(RateAppFinishEventArgs args) => Finished?.Invoke(args);
}
