/*
 * Builds a record from each event, stores it, and hands it to EventsPool only once the advertising
 * and Firebase id sources are ready. SendInitializeRequest starts the routine that waits for them,
 * queues what is stored and sets Initialized; after that TrackEvent queues its records itself. The
 * pool's callback takes a record out of EventsStorage, so one still waiting when the program ends
 * is queued again at a later start, unless it has expired.
 */
using System.Collections;
using System.Globalization;
using Vuro.ToolKit.Analytics.SelfHosted.Service.Models;
using Vuro.ToolKit.Analytics.SelfHosted.Service.Pool;
using Vuro.ToolKit.AppConfiguration.ApplicationVersionPlugin;
using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Core.SelfHosted;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

/// <summary>Turns events into records that wait on the disk until the server has taken them.</summary>
public sealed class SelfHostedAnalyticsService
{
    private const string LaunchCountKey = "kwil_selfanalysis_launchcount";
    private const string Nothing = "null";

    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(7);

    private readonly ILog log = LogFactory.CreateFor<SelfHostedAnalyticsService>();
    private readonly EventsPool eventsPool;
    private readonly IEndpointInfo endpointInfo;
    private readonly IAnalyticsCryptography analyticsCryptography;
    private readonly IAnalyticsId idfaAnalyticsId, firebaseAnalyticsId, vuroAnalyticsId;
    private readonly string appId;
    private readonly EventsStorage storage;
    private readonly Action initialized;
    private bool isStarting;

    public SelfHostedAnalyticsService(
        EventsPool eventsPool, IEndpointInfo endpointInfo, IAnalyticsCryptography analyticsCryptography,
        IAnalyticsId idfaAnalyticsId, IAnalyticsId firebaseAnalyticsId, IAnalyticsId vuroAnalyticsId,
        string appId, LocalStorage localStorage, Action initialized)
    {
        log.Debug("Start initializing");
        this.eventsPool = eventsPool;
        this.endpointInfo = endpointInfo;
        this.analyticsCryptography = analyticsCryptography;
        this.idfaAnalyticsId = idfaAnalyticsId;
        this.firebaseAnalyticsId = firebaseAnalyticsId;
        this.vuroAnalyticsId = vuroAnalyticsId;
        this.appId = appId;
        this.initialized = initialized;
        storage = new EventsStorage(Lifetime, localStorage);
        // Raised before TrackEvent can run, so session_number includes this launch; records kept
        // from an earlier one hold their old number.
        LocalPrefs.SetInt(LaunchCountKey, LaunchCount + 1);
        LocalPrefs.Save();
    }

    /// <summary>The user's ids are known and records go out.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Launches with this service, the present one included.</summary>
    public static int LaunchCount => LocalPrefs.GetInt(LaunchCountKey);

    /// <summary>Sends what is stored as soon as the user's ids are known. Further calls do nothing.</summary>
    public void SendInitializeRequest()
    {
        if (isStarting) return;
        isStarting = true;
        RoutineHelper.StartRoutine(StartWithIds());
    }

    /// <summary>Records an event; its parameters must not have the names of the fields that every record has.</summary>
    public void TrackEvent(string @event, IDictionary<string, object?> args, string path)
    {
        var now = Time.Clock.GetUtcNow();
        var id = Guid.NewGuid().ToString();
        // These entries go in through Add, which throws if args already has the name;
        // event_timestamp below overwrites instead.
        var fields = new SortedDictionary<string, object?>(args, StringComparer.Ordinal)
        {
            { "event_name", @event },
            { "event_id", id },
            { "event_date", Time.Clock.GetLocalNow().ToString("yyyy-MM-dd'T'HH:mm:sszzz", CultureInfo.InvariantCulture) },
            { "app_version", AppVersionPlugin.GetAppVersion() },
            { "session_number", LaunchCount },
        };
        var record = new EventInfo { Path = path, Id = id, EventTimestamp = (int)now.ToUnixTimeSeconds() };
        // A null value becomes an empty text here, as Convert.ToString does for a null object, and
        // AddToPool later sends it as "null". The invariant culture writes 1.5 with a point in
        // every language.
        foreach (var (name, value) in fields) record.Params[name] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? Nothing;
        record.Params["event_timestamp"] = record.EventTimestamp.ToString(CultureInfo.InvariantCulture);
        storage.Add(record);
        // Before that, StartWithIds will find the record in the storage; queuing it here too would
        // send it twice.
        if (Initialized) AddToPool(record);
    }

    private IEnumerator StartWithIds()
    {
        while (!idfaAnalyticsId.Initialized) yield return null;
        while (!firebaseAnalyticsId.Initialized) yield return null;
        // Events is a copy, since AddToPool may remove a record during the loop. No yield stands
        // between the loop and the flag, so no event on this thread can fall between them.
        foreach (var record in storage.Events) AddToPool(record);
        Initialized = true;
        initialized.Raise();
        log.Debug("Successfully initialized");
    }

    /// <summary>Has a record sent, which leaves the disk once the server has answered.</summary>
    public void AddToPool(EventInfo record)
    {
        if (record.Params.Count == 0)
        {
            storage.RemoveBy(record.Id);
            return;
        }
        // The ids are added to a copy and not stored, so a record from an earlier launch goes out
        // with the present ids.
        var fields = new SortedDictionary<string, string>(record.Params, StringComparer.Ordinal)
        {
            ["app_id"] = appId,
            ["user_pseudo_id"] = firebaseAnalyticsId.AnalyticsId ?? "",
            ["user_vuro_id"] = vuroAnalyticsId.AnalyticsId ?? "",
        };
        if (Host.IsDebugBuild) fields["is_debug"] = "true";
        // ToList ends the enumeration before values change, which would otherwise throw. This must
        // come before the checksum, which covers the fields exactly as they are sent.
        foreach (var name in fields.Where(static f => string.IsNullOrEmpty(f.Value)).Select(static f => f.Key).ToList()) fields[name] = Nothing;
        var headers = new Dictionary<string, string> { ["x-vuro-checksum"] = analyticsCryptography.CreateChecksum(fields) };
        // The result is ignored: a refusal such as 400 removes the record just as 200 does. After
        // a 503 the pool tries again without calling back, so the record stays.
        eventsPool.AddEvent(endpointInfo.EndpointUrl + record.Path, fields, headers, _ => storage.RemoveBy(record.Id));
    }
}

/// <summary>Keeps records on the disk until they are taken out or too old.</summary>
public sealed class EventsStorage
{
    private const string EventsSaveKey = "events";

    private readonly ILog log = LogFactory.CreateFor<EventsStorage>();
    private readonly SerializableList<EventInfo> events = [];
    private readonly TimeSpan lifetime;
    private readonly LocalStorage storage;

    public EventsStorage(TimeSpan lifetime, LocalStorage storage)
    {
        this.lifetime = lifetime;
        this.storage = storage;
        if (storage.GetBy(EventsSaveKey) is not { Length: > 0 } text) return;
        try
        {
            events.FromJson(text);
        }
        catch (Exception e)
        {
            log.Error(e, "The stored events cannot be read and are given up: ");
            events.Clear();
        }
        // Changes only the list in memory; the old text stays stored until the next Save.
        DropExpired();
    }

    /// <summary>The oldest first; a list of its own.</summary>
    public IReadOnlyList<EventInfo> Events => [.. events];

    public void Add(EventInfo record)
    {
        events.Add(record);
        Save();
    }

    /// <summary>
    /// The record may be gone already, if it expired while waiting in the pool; then only the save
    /// happens.
    /// </summary>
    public void RemoveBy(string id)
    {
        if (events.FindIndex(e => e.Id == id) is var index and >= 0) events.RemoveAt(index);
        Save();
    }

    private void DropExpired()
    {
        // With 7 days, or 604800 seconds, a record from second 1000000 is dropped once the clock
        // reaches 1604800.
        var oldest = (Time.Clock.GetUtcNow() - lifetime).ToUnixTimeSeconds();
        events.RemoveAll(e => e is null || e.EventTimestamp <= oldest);
    }

    private void Save()
    {
        DropExpired();
        storage.SetBy(EventsSaveKey, events.ToJson());
        storage.Save(noBackupFlag: true);
    }
}
