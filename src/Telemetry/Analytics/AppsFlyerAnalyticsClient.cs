/*
 * Sends events to AppsFlyer as texts and decides which events go there. AppsFlyerAnalyticsFiler
 * lets only IAppsFlyerAnalyticsEvent objects through to this client, while events given as key and
 * dictionary go to the others. Initialize prepares and starts AppsFlyer, then opens the base
 * class, which replays what was stashed through SendEvent.
 */
using System.Globalization;

namespace Vuro.ToolKit.Analytics.AppsFlyer;

public sealed class AppsFlyerAnalyticsClient : AnalyticsClient
{
    private const string Revenue = "af_revenue";

    private readonly IAnalyticsId vuroAnalyticsId;
    private readonly IAppsFlyerAnalyticsInitialize appsFlyerInitialize;
    private readonly IAppsFlyer appsFlyer;

    public AppsFlyerAnalyticsClient(
        [Id("analytics_id_vuro")] IAnalyticsId vuroAnalyticsId, IAppsFlyerAnalyticsInitialize appsFlyerInitialize, IAppsFlyer appsFlyer,
        [Id("analytics_appsflyer_filter")] IAnalyticsFilter? filter = null) : base(logging: true)
    {
        this.vuroAnalyticsId = vuroAnalyticsId;
        this.appsFlyerInitialize = appsFlyerInitialize;
        this.appsFlyer = appsFlyer;
        Filter = filter;
    }

    protected override ILog Log { get; } = LogFactory.CreateFor<AppsFlyerAnalyticsClient>();

    public override void Initialize()
    {
        // The order matters: identifiers are switched off and the user is set before the start,
        // and the base class comes last because it sends the stashed events at once.
        appsFlyer.DisableAdvertisingIdentifiers();
        // A user without an id is passed on as an empty text.
        appsFlyer.SetCustomerUserId(vuroAnalyticsId.AnalyticsId ?? "");
        appsFlyerInitialize.Initialize();
        base.Initialize();
    }

    protected override void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
    {
        LogEvent(key, parameters);
        // Null parameters become an empty dictionary and a null value an empty text. The invariant
        // culture writes 1.5 as "1.5" even where the system uses a comma.
        var texts = (parameters ?? new Dictionary<string, object?>())
            .ToDictionary(static p => p.Key, static p => Convert.ToString(p.Value, CultureInfo.InvariantCulture) ?? "");
        // Revenue that arrives as text may carry a decimal comma, so "1,99" is sent as "1.99".
        if (texts.TryGetValue(Revenue, out var revenue)) texts[Revenue] = revenue.Replace(',', '.');
        appsFlyer.SendEvent(key.ToStringWithoutStore(), texts);
    }
}

/// <summary>An event for AppsFlyer and nobody else.</summary>
public interface IAppsFlyerAnalyticsEvent : IAnalyticsEvent;

/// <summary>AppsFlyer gets the events that are made for it, and everybody else gets all others.</summary>
public sealed class AppsFlyerAnalyticsFiler : ICommonAnalyticsFilter
{
    /// <summary>
    /// An event without an object cannot be marked for AppsFlyer, so this client is refused and all
    /// others, null included, are accepted.
    /// </summary>
    public bool Accepts(IAnalyticsClient? clientSettingClient, AnalyticsKey @event, IDictionary<string, object?>? parameters) =>
        clientSettingClient is not AppsFlyerAnalyticsClient;

    /// <summary>
    /// Two yes-or-no answers are compared: AppsFlyer client with AppsFlyer event passes, other
    /// client with other event passes, and the mixed pairs fail.
    /// </summary>
    public bool Accepts(IAnalyticsClient? clientSettingClient, IAnalyticsEvent @event) =>
        clientSettingClient is AppsFlyerAnalyticsClient == @event is IAppsFlyerAnalyticsEvent;
}

/// <summary>Starts AppsFlyer once it knows the user.</summary>
public interface IAppsFlyerAnalyticsInitialize
{
    void Initialize();
}

public sealed class DefaultAppsFlyerInitialize(IAppsFlyer appsFlyer) : IAppsFlyerAnalyticsInitialize
{
    public void Initialize() => appsFlyer.Start();
}
