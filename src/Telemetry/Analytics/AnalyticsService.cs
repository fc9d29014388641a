using Vuro.ToolKit.Core.Configuration.AnalyticsKeys.Extensions;

namespace Vuro.ToolKit.Analytics;

/// <summary>Reports what happens in the program, for code that is handed no services.</summary>
public static class AnalyticsService
{
    public static readonly ILog Log = LogFactory.Create(typeof(AnalyticsService));

    static AnalyticsService() => StaticState.OnReset(static () => Instance = null);

    /// <summary>None until the services have started; events that come earlier are lost.</summary>
    public static AnalyticsServiceInstance? Instance { get; private set; }

    public static void SetInstance(AnalyticsServiceInstance? instance) => Instance = instance;

    public static void TrackEvent(IAnalyticsEvent @event)
    {
        if (IsThere()) Instance!.TrackEvent(@event);
    }

    public static void TrackEvent(AnalyticsKey @event, IDictionary<string, object?> parameters)
    {
        if (IsThere()) Instance!.TrackEvent(@event, parameters);
    }

    /// <summary>An event with the one parameter "value".</summary>
    public static void TrackEvent(AnalyticsKey @event, string value) =>
        TrackEvent(@event, new Dictionary<string, object?> { ["value"] = value });

    /// <param name="event">The text of a key, such as "app_gp_menu".</param>
    public static void TrackEvent(string @event, IDictionary<string, object?> parameters) =>
        TrackEvent(@event.AsAnalyticsKey(), parameters);

    private static bool IsThere()
    {
        if (Instance != null) return true;
        Log.Error("AnalyticsService TrackEvent fail.\r\nBefore using analytics service initialize it\r\nMore details see at README.md");
        return false;
    }
}

/// <summary>Reports what happens in the program.</summary>
public interface IAnalyticsService
{
    void TrackEvent(IAnalyticsEvent @event);

    /// <param name="parameters">Empty for an event that says all by its name.</param>
    void TrackEvent(AnalyticsKey @event, IDictionary<string, object?> parameters);
}

/// <summary>An event that knows its name and its parameters.</summary>
public interface IAnalyticsEvent
{
    AnalyticsKey Key { get; }
    IDictionary<string, object?> ToDictionary();
}

/// <summary>Hands each event to all clients whose filters let it pass. A client that fails keeps it from no other.</summary>
public sealed class AnalyticsServiceInstance : IAnalyticsService, IInitializable
{
    private readonly ILog log = LogFactory.CreateFor<AnalyticsServiceInstance>();
    private readonly IAnalyticsClient[] clients;
    private readonly ICommonAnalyticsFilter[] commonFilter;

    public AnalyticsServiceInstance(IEnumerable<IAnalyticsClient> clients, IEnumerable<ICommonAnalyticsFilter> commonFilter)
    {
        this.clients = [.. clients];
        this.commonFilter = [.. commonFilter];
        AnalyticsService.SetInstance(this);
    }

    public void Initialize()
    {
        foreach (var client in clients) Guard.Run(client, static c => c.Initialize());
    }

    public void TrackEvent(IAnalyticsEvent @event) => Deliver(client =>
    {
        if (commonFilter.All(f => f.Accepts(client, @event)) && client.Filter?.Accepts(@event) != false) client.TrackEvent(@event);
    });

    public void TrackEvent(AnalyticsKey? @event, IDictionary<string, object?> parameters)
    {
        if (@event == null)
        {
            log.Error("Couldn't track track event without name");
            return;
        }
        if (parameters.Values.Contains(null)) log.Warning("Are you sure you want track event {0} without data?", @event);
        Deliver(client =>
        {
            if (commonFilter.All(f => f.Accepts(client, @event, parameters)) && client.Filter?.Accepts(@event, parameters) != false)
                client.TrackEvent(@event, parameters);
        });
    }

    private void Deliver(Action<IAnalyticsClient> send)
    {
        foreach (var client in clients) Guard.Run(client, send);
    }
}

/// <summary>Decides for all clients which of them gets an event.</summary>
public interface ICommonAnalyticsFilter
{
    bool Accepts(IAnalyticsClient? clientSettingClient, AnalyticsKey @event, IDictionary<string, object?>? parameters);
    bool Accepts(IAnalyticsClient? clientSettingClient, IAnalyticsEvent @event);
}
