using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.Analytics;

/// <summary>Lets a client have the events that all conditions accept. A condition that fails refuses.</summary>
public sealed class EventFilter(params IEnumerable<Func<AnalyticsKey, IDictionary<string, object?>?, bool>?> filters) : IAnalyticsFilter
{
    private readonly ILog log = LogFactory.CreateFor<EventFilter>();
    private readonly Func<AnalyticsKey, IDictionary<string, object?>?, bool>?[] filters = [.. filters];

    public bool Accepts(IAnalyticsEvent @event) => Accepts(@event.Key, @event.ToDictionary());

    public bool Accepts(AnalyticsKey @event, IDictionary<string, object?>? args)
    {
        try
        {
            return Array.TrueForAll(filters, f => f?.Invoke(@event, args) == true);
        }
        catch (Exception e)
        {
            log.Error("filtering event '{0}' fail, '{1}'", @event, e.Message);
            return false;
        }
    }
}
