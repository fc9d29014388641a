using Vuro.ToolKit.Analytics;

namespace Vuro.Modules.ToolKit.Analytics.Firebase.AB;

/// <summary>The group of a test that a user belongs to, as remote configuration tells it.</summary>
public sealed class FirebaseAbAnalytis : IAnalyticsEvent
{
    public string testName = "";
    public string group = "";

    public AnalyticsKey Key => new KwilAnalyticsKey("ab", "engineAB");

    public IDictionary<string, object?> ToDictionary() => new Dictionary<string, object?> { ["testName"] = testName, ["group"] = group };
}
