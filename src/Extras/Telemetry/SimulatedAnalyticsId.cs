namespace Vuro.ToolKit.Analytics.Identifier;

/// <summary>Stands in for a source of ids that may not be ready yet, and never will be.</summary>
public sealed class SimulatedAnalyticsId(string? id, bool initialized) : IAnalyticsId
{
    /// <summary>Never comes: whoever could listen is too late.</summary>
    public event Action<string?>? OnInitialized { add { } remove { } }

    public bool Initialized => initialized;
    public string? AnalyticsId => id;
}
