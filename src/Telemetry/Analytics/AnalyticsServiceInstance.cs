/*
 * Spreads events over the bound clients. The constructor copies clients and filters into arrays
 * and publishes the instance through AnalyticsService, so static calls reach it even before
 * Initialize has run. Both TrackEvent methods build a check-and-send step that Deliver runs for
 * one client after another.
 */
namespace Vuro.ToolKit.Analytics;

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
        // With no common filters All is true, and a client without a filter gives null, which is
        // not false, so in both cases the event passes.
        if (commonFilter.All(f => f.Accepts(client, @event)) && client.Filter?.Accepts(@event) != false) client.TrackEvent(@event);
    });

    public void TrackEvent(AnalyticsKey? @event, IDictionary<string, object?> parameters)
    {
        if (@event == null)
        {
            log.Error("Couldn't track track event without name");
            return;
        }
        // A null value only brings a warning; the event is still delivered.
        if (parameters.Values.Contains(null)) log.Warning("Are you sure you want track event {0} without data?", @event);
        Deliver(client =>
        {
            if (commonFilter.All(f => f.Accepts(client, @event, parameters)) && client.Filter?.Accepts(@event, parameters) != false)
                client.TrackEvent(@event, parameters);
        });
    }

    private void Deliver(Action<IAnalyticsClient> send)
    {
        // The filters run inside the guarded step too, so one that throws costs only the client
        // being served.
        foreach (var client in clients) Guard.Run(client, send);
    }
}
