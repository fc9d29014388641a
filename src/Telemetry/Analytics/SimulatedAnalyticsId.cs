namespace Vuro.ToolKit.Analytics;

/// <summary>Stands in for a source of ids that this build does not have.</summary>
public sealed class SimulatedAnalyticsId(string? id) : IAnalyticsId
{
    public event Action<string?>? OnInitialized { add { } remove { } }

    public bool Initialized => true;
    public string? AnalyticsId { get; set; } = id;
}
