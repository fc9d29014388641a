/*
 * Defines what a receiver of events must do, and gives a base class that queues events until its
 * client is ready. Both forms of TrackEvent in the base class end in the one with a key and a
 * dictionary, which calls SendEvent or adds to the stash, depending on IsInitialized. Initialize
 * sets that property, and its setter replays the stash. The base class only holds Filter; whoever
 * hands out the events has to ask it first.
 */
using System.Text;

namespace Vuro.ToolKit.Analytics;

/// <summary>One receiver of events.</summary>
public interface IAnalyticsClient
{
    IAnalyticsFilter? Filter { get; }
    void Initialize();
    void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args);
    void TrackEvent(IAnalyticsEvent @event);
}

/// <summary>Decides which events one client gets.</summary>
public interface IAnalyticsFilter
{
    bool Accepts(AnalyticsKey @event, IDictionary<string, object?>? args);
    bool Accepts(IAnalyticsEvent @event);
}

/// <summary>Keeps events back until it is ready, and then sends them in their order.</summary>
public abstract class AnalyticsClient(bool logging) : IAnalyticsClient
{
    private readonly List<(AnalyticsKey Key, IDictionary<string, object?>? Parameters)> stashedEvents = [];
    private bool initialized;

    public IAnalyticsFilter? Filter { get; set; }

    protected abstract ILog Log { get; }

    protected virtual bool IsInitialized
    {
        get => initialized;
        set
        {
            // The flag is set before the replay, so an event tracked from inside SendEvent goes
            // straight out instead of changing the list while it is being enumerated.
            initialized = value;
            if (!value) return;
            foreach (var (key, parameters) in stashedEvents) Guard.Run(() => SendEvent(key, parameters));
            stashedEvents.Clear();
        }
    }

    public virtual void Initialize() => IsInitialized = true;

    public virtual void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args)
    {
        // The stash keeps the caller's dictionary itself, so a change made to it before the client
        // is ready shows up in what is sent.
        if (IsInitialized) SendEvent(@event, args);
        else stashedEvents.Add((@event, args));
    }

    /// <summary>
    /// ToDictionary runs at the time of the call, not at the replay.
    /// </summary>
    public virtual void TrackEvent(IAnalyticsEvent @event) => TrackEvent(@event.Key, @event.ToDictionary());

    protected virtual void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters) => LogEvent(key, parameters);

    protected void LogEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
    {
        if (logging) Log.Debug(new EventText(GetType().Name, key, parameters));
    }

    /// <summary>Put together only when somebody reads the log.</summary>
    private sealed record EventText(string Client, AnalyticsKey Key, IDictionary<string, object?>? Parameters)
    {
        public override string ToString()
        {
            var text = new StringBuilder($"{Client} |Event|: \"{Key}\n|Parameter(s)|: ");
            // A null and an empty dictionary both end up here and print as " --- ".
            if (Parameters is not { Count: > 0 }) return text.Append(" --- ").ToString();
            foreach (var (name, value) in Parameters) text.Append($"\n{name} : {value};");
            return text.ToString();
        }
    }
}

/// <summary>Only logs what it gets.</summary>
public sealed class SimulatedAnalyticsClient : AnalyticsClient
{
    public SimulatedAnalyticsClient([Id("analytics_filter_simulated")] IAnalyticsFilter? filter = null) : base(logging: true) => Filter = filter;

    protected override ILog Log { get; } = LogFactory.CreateFor<SimulatedAnalyticsClient>();
}
