using Vuro.ToolKit.Analytics.Common;

namespace Vuro.ToolKit.Analytics.Firebase;

/// <summary>What this program asks of Firebase Analytics.</summary>
public interface IFirebaseAnalytics
{
    /// <summary>Nothing is reported before.</summary>
    void EnableCollection();

    void SetSessionTimeout(TimeSpan timeout);

    /// <summary>Counts for all events from now on.</summary>
    void SetUserProperty(string name, string value);

    /// <param name="parameters">Texts, 64-bit whole numbers and doubles.</param>
    void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters);

    /// <summary>Ends on any thread.</summary>
    Task<string> GetAnalyticsInstanceId();
}

/// <summary>Keeps the reports to itself: in a debug build a line each in the file "analytics.log" of the data folder, and nowhere otherwise.</summary>
public sealed class LocalFirebaseAnalytics : IFirebaseAnalytics
{
    private readonly DebugFile file = new("analytics.log");

    public void EnableCollection() { }
    public void SetSessionTimeout(TimeSpan timeout) { }

    public void SetUserProperty(string name, string value) => file.Add($"user {name} = {value}");

    public void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters) =>
        file.Add($"event {name} {JsonValues.Write(parameters.ToDictionary())}");

    public Task<string> GetAnalyticsInstanceId() => Task.Run(static () => Guid.NewGuid().ToString("N"));
}
