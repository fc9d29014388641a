namespace Vuro.ToolKit.Analytics;

/// <summary>A name for this user that no other user has, and that tells nothing about them.</summary>
public interface IAnalyticsId
{
    event Action<string?>? OnInitialized;
    bool Initialized { get; }
    string? AnalyticsId { get; }
}
