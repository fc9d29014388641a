/*
 * Carries events to Firebase in two layers. The proxy passes events straight to FirebaseClient,
 * which stashes them until it is initialized. The proxy's Initialize waits for the Firebase state
 * and then for the user's id, sets the user properties and only then initializes FirebaseClient.
 * That one checks the dependencies, switches collection on and sets IsInitialized, which releases
 * the stash.
 */
using System.Globalization;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Firebase;

namespace Vuro.ToolKit.Analytics.Firebase;

/// <summary>Tells Firebase who the user is before the first event goes out.</summary>
public sealed class FirebaseClientWithUserPropertiesProxy(
    [Id("analytics_id_vuro")] IAnalyticsId vuroAnalyticsId,
    [Id("firebase")] IServiceStateChangeToken<FirebaseState> stateChangeToken,
    IFirebaseAnalytics analytics, FirebaseClient firebaseClient) : IAnalyticsClient
{
    /// <summary>
    /// The service asks the filter of the bound client, which is the proxy, so the inner client's
    /// filter has to be shown here.
    /// </summary>
    public IAnalyticsFilter? Filter => firebaseClient.Filter;

    public void Initialize() => stateChangeToken.Subscribe((_, _) =>
    {
        if (Host.IsDebugBuild) analytics.SetUserProperty("is_development_build", "true");
        // An id that is already known is used at once, since its event may have been raised before
        // anybody could subscribe here.
        if (vuroAnalyticsId.Initialized) Start(vuroAnalyticsId.AnalyticsId);
        else vuroAnalyticsId.OnInitialized += Start;
    });

    /// <summary>
    /// Passed on even before Start, as the inner client keeps early events.
    /// </summary>
    public void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args) => firebaseClient.TrackEvent(@event, args);

    public void TrackEvent(IAnalyticsEvent @event) => firebaseClient.TrackEvent(@event);

    private void Start(string? id)
    {
        // The property must come before Initialize, which may send stashed events at once; they
        // would otherwise go out without the user's id.
        analytics.SetUserProperty("vuro_id", id ?? "");
        firebaseClient.Initialize();
    }
}

/// <summary>Sends events to Firebase as soon as it can be used.</summary>
public sealed class FirebaseClient : AnalyticsClient
{
    private readonly IServiceStateChangeToken<FirebaseState> stateChangeToken;
    private readonly IFirebaseAnalytics analytics;

    public FirebaseClient(
        [Id("firebase")] IServiceStateChangeToken<FirebaseState> stateChangeToken, IFirebaseAnalytics analytics,
        [Id("analytics_filter_firebase")] IAnalyticsFilter? filter = null) : base(logging: true)
    {
        this.stateChangeToken = stateChangeToken;
        this.analytics = analytics;
        Filter = filter;
    }

    protected override ILog Log { get; } = LogFactory.CreateFor<FirebaseClient>();

    public override void Initialize() => stateChangeToken.Subscribe((_, state) =>
    {
        // Without its dependencies the client never becomes ready here, and events stay in the
        // stash.
        if (state.DependencyStatus != DependencyStatus.Available)
        {
            Log.Error("Could not resolve all Firebase dependencies: {0}", state.DependencyStatus);
            return;
        }
        analytics.EnableCollection();
        analytics.SetSessionTimeout(TimeSpan.FromMinutes(30));
        // Comes last because the setter sends the stashed events, which need collection switched
        // on.
        IsInitialized = true;
    });

    public override string ToString() => nameof(FirebaseClient);

    protected override void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
    {
        // Sending comes before logging, so an event whose sending throws leaves no log line from
        // here.
        analytics.LogEvent(key.ToStringWithoutStore(), parameters.ToFirebaseFormat());
        LogEvent(key, parameters);
    }
}

public static class DictionaryExtensions
{
    public static IReadOnlyList<KeyValuePair<string, object>> ToFirebaseFormat(this IDictionary<string, object?>? parameters) =>
        parameters == null ? [] : [.. parameters.Select(static p => CreateFireBaseParameter(p.Key, p.Value))];

    /// <summary>
    /// Narrow numbers are widened, so 3 becomes 3L and 0.5f becomes 0.5. Other types become
    /// culture-independent text, such as "True" for true.
    /// </summary>
    private static KeyValuePair<string, object> CreateFireBaseParameter(string name, object? value) => new(
        name == "" ? "value" : name,
        value switch
        {
            null => "null",
            int number => (long)number,
            float number => (double)number,
            string or long or double => value,
            _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "null",
        });
}
