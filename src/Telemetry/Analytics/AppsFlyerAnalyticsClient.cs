using System.Globalization;
using Vuro.ToolKit.Analytics.Common;
using Vuro.ToolKit.Preferences.Local;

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
        appsFlyer.DisableAdvertisingIdentifiers();
        appsFlyer.SetCustomerUserId(vuroAnalyticsId.AnalyticsId ?? "");
        appsFlyerInitialize.Initialize();
        base.Initialize();
    }

    protected override void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
    {
        LogEvent(key, parameters);
        var texts = (parameters ?? new Dictionary<string, object?>())
            .ToDictionary(static p => p.Key, static p => Convert.ToString(p.Value, CultureInfo.InvariantCulture) ?? "");
        if (texts.TryGetValue(Revenue, out var revenue)) texts[Revenue] = revenue.Replace(',', '.');
        appsFlyer.SendEvent(key.ToStringWithoutStore(), texts);
    }
}

/// <summary>An event for AppsFlyer and nobody else.</summary>
public interface IAppsFlyerAnalyticsEvent : IAnalyticsEvent;

/// <summary>AppsFlyer gets the events that are made for it, and everybody else gets all others.</summary>
public sealed class AppsFlyerAnalyticsFiler : ICommonAnalyticsFilter
{
    public bool Accepts(IAnalyticsClient? clientSettingClient, AnalyticsKey @event, IDictionary<string, object?>? parameters) =>
        clientSettingClient is not AppsFlyerAnalyticsClient;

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

/// <summary>What this program asks of AppsFlyer.</summary>
public interface IAppsFlyer
{
    /// <summary>Its own name for this device.</summary>
    string DeviceId { get; }

    void DisableAdvertisingIdentifiers();
    void SetCustomerUserId(string id);
    void Start();
    void SendEvent(string name, IReadOnlyDictionary<string, string> parameters);
}

/// <summary>Keeps the reports to itself: in a debug build a line each in the file "attribution.log" of the data folder, and nowhere otherwise.</summary>
public sealed class LocalAppsFlyer : IAppsFlyer
{
    private const string DeviceIdKey = "attribution.deviceId";

    private readonly DebugFile file = new("attribution.log");

    /// <summary>A random one, made when somebody first asks.</summary>
    public string DeviceId
    {
        get
        {
            if (LocalPrefs.GetBy(DeviceIdKey) is { Length: > 0 } known) return known;
            var made = Guid.NewGuid().ToString();
            LocalPrefs.SetBy(DeviceIdKey, made);
            LocalPrefs.Save();
            return made;
        }
    }

    public void DisableAdvertisingIdentifiers() { }
    public void SetCustomerUserId(string id) => file.Add($"user {id}");
    public void Start() => file.Add("start");
    public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) => file.Add($"event {name} {JsonValues.Write(parameters)}");
}
