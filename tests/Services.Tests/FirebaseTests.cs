using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Firebase;
using Vuro.ToolKit.Firebase.Crashlytics;
using Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.Inject;
using Vuro.ToolKit.Firebase.Inject;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Logging.Core.Inject;

namespace Vuro.ToolKit.Services.Tests;

public class FirebaseTests : EngineTest
{
    private sealed class Reports : ICrashlytics
    {
        public readonly List<string> Lines = [];
        public void Log(string text) => Lines.Add(text);
        public void LogException(Exception exception) => Lines.Add($"{exception.GetType().Name}: {exception.Message}");
    }

    private sealed class Check(Func<Task<DependencyStatus>> check) : IFirebase
    {
        public Task<DependencyStatus> CheckAndFixDependencies() => check();
    }

    private static readonly Dictionary<string, Func<Task<DependencyStatus>>> Outcomes = new()
    {
        ["available"] = () => Task.FromResult(DependencyStatus.Available),
        ["missing"] = () => Task.FromResult(DependencyStatus.Missing),
        ["throws"] = () => throw new IOException("no network"),
        ["fails"] = () => Task.FromException<DependencyStatus>(new IOException("no network")),
    };

    private static ServiceContainer Start(string outcome, Reports reports, LogLevel level = LogLevel.Debug)
    {
        Host.IsDebugBuild = false;
        var container = new ServiceContainer();
        container.BindInstance<IFirebase>(new Check(Outcomes[outcome]));
        container.BindInstance<ICrashlytics>(reports);
        container.DiLogger().BindReleaseFilter(level).BindLogger().BindCrashlytics();
        container.BindFirebaseService();
        container.Start();
        return container;
    }

    [Theory]
    [InlineData("available", ServiceStatus.Initialized, DependencyStatus.Available)]
    [InlineData("missing", ServiceStatus.Broken, DependencyStatus.Missing)]
    [InlineData("throws", ServiceStatus.Broken, DependencyStatus.Failed)]
    [InlineData("fails", ServiceStatus.Broken, DependencyStatus.Failed)]
    public void Every_outcome_reaches_the_subscribers_in_a_later_frame(string outcome, ServiceStatus service, DependencyStatus dependencies)
    {
        var token = Start(outcome, new Reports()).Resolve<IServiceStateChangeToken<FirebaseState>>("firebase");
        var states = new List<FirebaseState>();
        token.Subscribe((_, state) => states.Add(state));
        Assert.Empty(states);
        Frames(1);
        Assert.Equal([new FirebaseState(service, dependencies)], states);
    }

    [Fact]
    public void An_answer_to_an_ended_run_of_the_engine_does_not_reach_the_next()
    {
        var answer = new TaskCompletionSource<DependencyStatus>();
        var token = new FirebaseStateChangeToken();
        var states = new List<FirebaseState>();
        token.Subscribe((_, state) => states.Add(state));
        token.Initialize(new Check(() => answer.Task));
        GameLoop.Reset();
        answer.SetResult(DependencyStatus.Available);
        Frames(1);
        Assert.Empty(states);
    }

    [Fact]
    public void Reports_start_when_firebase_is_ready_and_nothing_before_is_lost()
    {
        var reports = new Reports();
        Start("available", reports, LogLevel.Info);
        var log = LogFactory.CreateFor<FirebaseTests>("tag");
        log.Warning("early");
        Assert.Equal(["tag: early"], Logged.Select(l => l.Text));
        Frames(1);
        log.Warning("late");
        log.Error("bad");
        log.Error(new IOException("gone"), "text");
        Assert.Equal(["[WRN | FirebaseTests | tag] late", "LogError: [ERR | FirebaseTests | tag] bad", "IOException: gone"], reports.Lines);
        Assert.Single(Logged);
    }

    [Fact]
    public void Without_firebase_the_log_stays_with_the_engine()
    {
        var reports = new Reports();
        Start("missing", reports);
        Frames(1);
        LogFactory.CreateFor<FirebaseTests>().Error("bad");
        Assert.Empty(reports.Lines);
        Assert.Equal("bad", Logged[^1].Text);
    }

    [Fact]
    public void Local_reports_fill_a_file_that_starts_over()
    {
        new LocalCrashReports().LogException(new IOException("gone"));
        Assert.EndsWith("System.IO.IOException: gone\n", File.ReadAllText(Path.Combine(DataFolder.Path, "crash-reports.log")));

        var small = new LineFile("small.log", mostBytes: 60);
        foreach (var line in new[] { "one", "two", "three", "four" }) small.Add(line);
        Assert.Contains("three", File.ReadAllText(Path.Combine(DataFolder.Path, "small.log.old")));
        Assert.Single(File.ReadAllLines(Path.Combine(DataFolder.Path, "small.log")));
    }
}
