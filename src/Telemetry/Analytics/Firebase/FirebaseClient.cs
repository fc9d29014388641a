using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Firebase;

namespace Vuro.ToolKit.Analytics.Firebase;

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
        if (state.DependencyStatus != DependencyStatus.Available)
        {
            Log.Error("Could not resolve all Firebase dependencies: {0}", state.DependencyStatus);
            return;
        }
        analytics.EnableCollection();
        analytics.SetSessionTimeout(TimeSpan.FromMinutes(30));
        IsInitialized = true;
    });

    public override string ToString() => nameof(FirebaseClient);

    protected override void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
    {
        analytics.LogEvent(key.ToStringWithoutStore(), parameters.ToFirebaseFormat());
        LogEvent(key, parameters);
    }
}
