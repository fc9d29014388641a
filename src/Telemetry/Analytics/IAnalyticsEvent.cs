namespace Vuro.ToolKit.Analytics;

/// <summary>An event that knows its name and its parameters.</summary>
public interface IAnalyticsEvent
{
    AnalyticsKey Key { get; }
    IDictionary<string, object?> ToDictionary();
}
