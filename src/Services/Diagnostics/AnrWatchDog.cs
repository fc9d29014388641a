using Vuro.ToolKit.Logging.Core;

namespace Vuro.ToolKit.ANRWatchDog;

/// <summary>Watches from a thread of its own whether the program still answers, for as long as the program lives.</summary>
public sealed class AnrListenerService : Behaviour
{
    private const int Interval = 500;

    private static int _anrTimeout;
    private readonly ManualResetEventSlim end = new();
    private volatile bool isResting;

    public static void Configure(int anrTimeout = 4500) => _anrTimeout = anrTimeout;

    protected override void Wake()
    {
        Object.SurviveSceneLoads();
        var watch = new AnrWatch(AnrLogsUploader.GetAbsoluteLogsPath(), _anrTimeout);
        new Thread(() => Watch(watch)) { IsBackground = true, Name = "ANR watchdog" }.Start();
    }

    protected override void OnPause(bool paused) => isResting = paused;

    protected override void OnDestroy() => end.Set();

    private void Watch(AnrWatch watch)
    {
        try
        {
            while (!end.Wait(Interval))
                if (isResting || !Host.MustAnswer || System.Diagnostics.Debugger.IsAttached) watch.Rest();
                else watch.Check(Time.Frame, Interval);
        }
        catch (Exception e)
        {
            LogFactory.CreateFor<AnrListenerService>(AnrLogsUploader.Tag).Error(e);
        }
    }
}
