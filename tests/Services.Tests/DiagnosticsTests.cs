using Vuro.ToolKit.ANRWatchDog;
using Vuro.ToolKit.ANRWatchDog.Inject;

namespace Vuro.ToolKit.Services.Tests;

public class DiagnosticsTests : EngineTest
{
    [Fact]
    public void A_hang_is_reported_once_and_logged_at_the_next_start()
    {
        var path = AnrLogsUploader.GetAbsoluteLogsPath();
        var watch = new AnrWatch(path, 1000);
        for (var frame = 0; frame < 5; frame++) watch.Check(frame, 900);
        watch.Check(4, 600);
        Assert.False(File.Exists(path));
        watch.Rest();
        watch.Check(4, 600);
        watch.Check(4, 600);
        Assert.False(File.Exists(path));
        watch.Check(4, 600);
        Assert.Contains("in frame 4 for more than 1000 ms", File.ReadAllText(path));
        File.WriteAllText(path, "report {0}");
        watch.Check(4, 5000);

        var container = new ServiceContainer();
        container.BindAnrLogsUploader();
        container.Start();
        Assert.Equal("ToolKit-ANR-Watchdog: report {0}", Logged[0].Text);
        Assert.False(File.Exists(path));
        Assert.Equal("_autoGlobal_AnrListenerService", container.Resolve<AnrListenerService>().Object.Name);
    }

    [Fact]
    public void A_report_that_cannot_be_read_does_not_stop_the_start()
    {
        using var held = new FileStream(AnrLogsUploader.GetAbsoluteLogsPath(), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        new AnrLogsUploader().Initialize();
        Assert.Equal(EngineLogLevel.Error, Assert.Single(Logged).Level);
    }
}
