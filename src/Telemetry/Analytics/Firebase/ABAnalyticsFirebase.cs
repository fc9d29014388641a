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
