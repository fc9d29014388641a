using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Analytics.SelfHosted.Service;
using Vuro.ToolKit.Analytics.SelfHosted.Service.Pool;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Core.SelfHosted;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Analytics.SelfHosted;

/// <summary>
/// Counts what is played on the maker's own server. Until somebody gives it the address of one, nothing is recorded.
/// </summary>
public sealed class SelfHostedAnalyticsClient : AnalyticsClient
{
    public const string SaveEventFileName = "selfHostedEvents";

    /// <summary>The path of records about events, for <see cref="SelfHostedAnalyticsService.TrackEvent"/>.</summary>
    public const string EventsEndpoint = "/event";

    private readonly IServiceStateChangeToken<bool> remoteState;
    private readonly IOptions<bool> selfHostedConfig;
    private readonly Lazy<IAnalyticsCryptography> analyticsCryptography;
    private readonly IAnalyticsId vuroAnalyticsId, firebaseAnalyticsId, idfaAnalyticsId;
    private readonly AppSettings appSettings;
    private EventTimeTracker? eventTimeTracker;
    private bool hasStarted;

    /// <param name="analyticsCryptography">Made late: a build without its secret has all other clients.</param>
    public SelfHostedAnalyticsClient(
        [Id("preferences_remote_state")] IServiceStateChangeToken<bool> remoteState,
        [Id("self_hosted_config")] IOptions<bool> selfHostedConfig,
        Lazy<IAnalyticsCryptography> analyticsCryptography,
        AppSettings appSettings,
        [Id("analytics_id_vuro")] IAnalyticsId vuroAnalyticsId,
        [Id("analytics_id_firebase")] IAnalyticsId? firebaseAnalyticsId = null,
        [Id("analytics_id_idfa")] IAnalyticsId? idfaAnalyticsId = null,
        [Id("analytics_filter_selfhosted")] IAnalyticsFilter? filter = null) : base(logging: true)
    {
        this.remoteState = remoteState;
        this.selfHostedConfig = selfHostedConfig;
        this.analyticsCryptography = analyticsCryptography;
        this.appSettings = appSettings;
        this.vuroAnalyticsId = vuroAnalyticsId;
        this.firebaseAnalyticsId = firebaseAnalyticsId ?? new SimulatedAnalyticsId(null);
        this.idfaAnalyticsId = idfaAnalyticsId ?? new SimulatedAnalyticsId(null);
        Filter = filter;
    }

    /// <summary>Called once records go out.</summary>
    public Action? Initialized { get; set; }

    public bool Enabled => selfHostedConfig.Value;

    /// <summary>None while the client is switched off, or has not started yet.</summary>
    public SelfHostedAnalyticsService? Service { get; private set; }

    private bool IsCounting => Service != null && Enabled && EndpointInfo.HasServer;

    protected override ILog Log { get; } = LogFactory.CreateFor<SelfHostedAnalyticsClient>();

    /// <summary>Remote values can switch the client off and name another server, so it starts when they are there.</summary>
    public override void Initialize() => remoteState.Subscribe((_, _) => Start());

    /// <summary>What comes before the start is kept until it is known whether there is a server.</summary>
    public override void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args)
    {
        if (!hasStarted || IsCounting) base.TrackEvent(@event, args);
    }

    /// <summary>Adds when the same event first came, and when the program was first used, to a copy: all clients get the same parameters.</summary>
    public IDictionary<string, object?> AddEventArgs(string @event, IDictionary<string, object?>? args) =>
        new Dictionary<string, object?>(args ?? new Dictionary<string, object?>())
        {
            ["event_previous_timestamp"] = eventTimeTracker?.GetTime(@event),
            ["user_first_touch_timestamp"] = eventTimeTracker?.FirstOpenTime,
        };

    protected override void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
    {
        if (!IsCounting) return;
        LogEvent(key, parameters);
        var name = key.ToString();
        Service!.TrackEvent(name, AddEventArgs(name, parameters), EventsEndpoint);
    }

    private void Start()
    {
        hasStarted = true;
        if (!Enabled || Service != null) return;
        var cryptography = analyticsCryptography.Value;
        var storage = new LocalStorage(SaveEventFileName, autoSave: false, waitsForDisk: false);
        eventTimeTracker = new EventTimeTracker(storage);
        var eventsPool = new EventsPool();
        eventsPool.Initialize();
        Service = new SelfHostedAnalyticsService(
            eventsPool, new EndpointInfo(), cryptography, idfaAnalyticsId, firebaseAnalyticsId, vuroAnalyticsId,
            appSettings.appInfo.BundleIdentifier, storage, () =>
            {
                IsInitialized = true;
                Initialized.Raise();
            });
        Service.SendInitializeRequest();
    }
}
