using Vuro.ToolKit.Firebase;
using Vuro.ToolKit.Firebase.Crashlytics;
using Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.DebugConsoleFeatures;
using Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.Inject;
using Vuro.ToolKit.Firebase.Inject;
using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Logging.Core.Inject;

namespace Vuro.ToolKit.DevTools.Tests;

public class ForceTests : EngineTest
{
    private sealed class Reports : ICrashlytics
    {
        public readonly List<string> Lines = [];
        public void Log(string text) => Lines.Add(text);
        public void LogException(Exception exception) => Lines.Add(exception.Message);
    }

    private sealed class Available : IFirebase
    {
        public Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);
    }

    [Fact]
    public void Failures_on_purpose_reach_the_crash_reports()
    {
        Host.IsDebugBuild = false;
        var reports = new Reports();
        var container = new ServiceContainer();
        container.BindInstance<IFirebase>(new Available());
        container.BindInstance<ICrashlytics>(reports);
        container.DiLogger().BindReleaseFilter(LogLevel.Info).BindLogger().BindCrashlytics();
        container.BindFirebaseService();
        container.Start();
        Frames(1);

        Force.LogError();
        Assert.Throws<InvalidOperationException>(Force.ThrowException);
        Assert.Equal(3, reports.Lines.Count);
    }
}
