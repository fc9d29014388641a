using Vuro.ToolKit.Core.Configuration.Analytics.Common;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher.Inject;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.Telemetry.Tests;

public class AnalyticsServiceTests : EngineTest
{
    private sealed class Client(bool startsLate = false) : AnalyticsClient(logging: true)
    {
        public readonly List<string> Sent = [];

        protected override ILog Log { get; } = LogFactory.CreateFor<Client>();

        public override void Initialize()
        {
            if (!startsLate) BecomeReady();
        }

        public void BecomeReady() => IsInitialized = true;

        protected override void SendEvent(AnalyticsKey key, IDictionary<string, object?>? parameters)
        {
            base.SendEvent(key, parameters);
            Sent.Add($"{key}({string.Join(", ", parameters!.Select(p => $"{p.Key}={p.Value}"))})");
        }
    }

    private sealed class Failing : IAnalyticsClient
    {
        public IAnalyticsFilter? Filter => null;
        public void Initialize() => throw new IOException("no start");
        public void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args) => throw new IOException("no event");
        public void TrackEvent(IAnalyticsEvent @event) => throw new IOException("no event");
    }

    private sealed class NotFor(IAnalyticsClient refused) : ICommonAnalyticsFilter
    {
        public bool Accepts(IAnalyticsClient? client, AnalyticsKey @event, IDictionary<string, object?>? parameters) => client != refused;
        public bool Accepts(IAnalyticsClient? client, IAnalyticsEvent @event) => client != refused;
    }

    [Fact]
    public void An_event_reaches_every_client_that_may_have_it_even_when_another_fails()
    {
        AnalyticsService.TrackEvent("app_sc_early", new Dictionary<string, object?>());
        Assert.Contains("Before using analytics service initialize it", Assert.Single(Logged).Text);

        var (early, late, refused) = (new Client(), new Client(startsLate: true), new Client());
        new AnalyticsServiceInstance([new Failing(), early, late, refused], [new NotFor(refused)]).Initialize();
        AnalyticsService.TrackEvent(new AppAnalyticsKey("gp", "first"), "x");
        AnalyticsService.TrackEvent("app_gp_second", new Dictionary<string, object?> { ["a"] = 1, ["b"] = null });

        string[] both = ["app_gp_first(value=x)", "app_gp_second(a=1, b=)"];
        Assert.Equal(both, early.Sent);
        Assert.Empty(late.Sent);
        late.BecomeReady();
        Assert.Equal(both, late.Sent);
        Assert.Empty(refused.Sent);
        Assert.Single(Logged, l => l.Text.Contains("Are you sure you want track event app_gp_second without data?"));
    }

    [Fact]
    public void Launches_and_minutes_of_play_are_counted()
    {
        KwilSomeAnalytics Launch()
        {
            var container = new ServiceContainer();
            container.BindEngineDispatcher();
            container.BindSomeAnalytics();
            container.Start();
            return container.Resolve<KwilSomeAnalytics>();
        }

        var counters = Launch();
        Assert.Equal(1, counters.GameLaunchCount);
        Assert.Equal(0, counters.UserAge);
        var firstLaunch = counters.FirstLaunch;
        Assert.NotEqual(0, firstLaunch);
        Frames(17, 10);
        GameLoop.SetPaused(true);
        Frames(60, 10);
        Assert.Equal((2, 2), (counters.TotalGameTimeInMinutes, counters.TotalInGameTime));
        GameLoop.SetPaused(false);
        Frames(3, 10);
        GameLoop.SetPaused(true);
        Assert.Equal(2, counters.TotalGameTimeInMinutes);

        LocalPrefs.SetInt("UserBirthYear", DateTime.UtcNow.Year - 9);
        counters = Launch();
        Assert.Equal((2, firstLaunch, 9), (counters.GameLaunchCount, counters.FirstLaunch, counters.UserAge));
    }
}
