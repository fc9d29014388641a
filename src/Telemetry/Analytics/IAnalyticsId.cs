namespace Vuro.ToolKit.Analytics;

/// <summary>A name for this user that no other user has, and that tells nothing about them.</summary>
public interface IAnalyticsId
{
    event Action<string?>? OnInitialized;
    bool Initialized { get; }
    string? AnalyticsId { get; }
}

/// <summary>Stands in for a source of ids that this build does not have.</summary>
public sealed class SimulatedAnalyticsId(string? id) : IAnalyticsId
{
    public event Action<string?>? OnInitialized { add { } remove { } }

    public bool Initialized => true;
    public string? AnalyticsId { get; set; } = id;
}
