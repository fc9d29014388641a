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
