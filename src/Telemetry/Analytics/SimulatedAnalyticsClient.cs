/*
 * Turns the base client's logging on, supplies a log named for this class, and takes an optional
 * filter.
 */
namespace Vuro.ToolKit.Analytics;

/// <summary>Only logs what it gets.</summary>
public sealed class SimulatedAnalyticsClient : AnalyticsClient
{
    public SimulatedAnalyticsClient([Id("analytics_filter_simulated")] IAnalyticsFilter? filter = null) : base(logging: true) => Filter = filter;

    protected override ILog Log { get; } = LogFactory.CreateFor<SimulatedAnalyticsClient>();
}
