/*
 * Wraps FirebaseClient and delays its start until both the Firebase state and the user's id are
 * there. Events pass through at any time, because the inner client stashes them until Start
 * initializes it.
 */
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Firebase;

namespace Vuro.ToolKit.Analytics.Firebase;

/// <summary>Tells Firebase who the user is before the first event goes out.</summary>
public sealed class FirebaseClientWithUserPropertiesProxy(
    [Id("analytics_id_vuro")] IAnalyticsId vuroAnalyticsId,
    [Id("firebase")] IServiceStateChangeToken<FirebaseState> stateChangeToken,
    IFirebaseAnalytics analytics, FirebaseClient firebaseClient) : IAnalyticsClient
{
    public IAnalyticsFilter? Filter => firebaseClient.Filter;

    public void Initialize() => stateChangeToken.Subscribe((_, _) =>
    {
        if (Host.IsDebugBuild) analytics.SetUserProperty("is_development_build", "true");
        // OnInitialized may already have been raised, so the flag is checked before subscribing.
        if (vuroAnalyticsId.Initialized) Start(vuroAnalyticsId.AnalyticsId);
        else vuroAnalyticsId.OnInitialized += Start;
    });

    public void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args) => firebaseClient.TrackEvent(@event, args);

    public void TrackEvent(IAnalyticsEvent @event) => firebaseClient.TrackEvent(@event);

    private void Start(string? id)
    {
        // Set before the inner client starts, since its start can send the stashed events; a
        // missing id becomes an empty text.
        analytics.SetUserProperty("vuro_id", id ?? "");
        firebaseClient.Initialize();
    }
}
