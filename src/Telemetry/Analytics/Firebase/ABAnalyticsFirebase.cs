using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Core.Engine;

namespace Vuro.Modules.ToolKit.Analytics.Firebase.AB;

/// <summary>Reports once in a run which group of a test this user belongs to.</summary>
public sealed class ABAnalyticsFirebase(
    IRemoteConfiguration remoteConfiguration, [Id("engine_remote_state")] IServiceStateChangeToken<ProviderState> remoteChangeToken,
    IAnalyticsService analyticsService) : IInitializable
{
    private static readonly AnalyticsKey RemoteKey = new KwilAnalyticsKey("ab", "engineAB");

    private readonly ILog log = LogFactory.CreateFor<ABAnalyticsFirebase>();

    public void Initialize() => remoteChangeToken.Subscribe((_, _) =>
    {
        try
        {
            var text = remoteConfiguration.GetString(RemoteKey, "", Source.EngineConfig);
            if (JsonRecords.Read<FirebaseAbAnalytis>(text) is { } group) analyticsService.TrackEvent(group);
        }
        catch (Exception e)
        {
            log.Error(e, "The group of the test cannot be read: ");
        }
    });
}

/// <summary>The group of a test that a user belongs to, as remote configuration tells it.</summary>
public sealed class FirebaseAbAnalytis : IAnalyticsEvent
{
    public string testName = "";
    public string group = "";

    public AnalyticsKey Key => new KwilAnalyticsKey("ab", "engineAB");

    public IDictionary<string, object?> ToDictionary() => new Dictionary<string, object?> { ["testName"] = testName, ["group"] = group };
}
