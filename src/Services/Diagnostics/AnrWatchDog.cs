using System.Globalization;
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

/// <summary>
/// Writes a report when the main thread does not finish its frame in time; one for each time that it hangs. Only the time
/// in which this watch itself runs counts, so that a machine that slept has not hung.
/// </summary>
public sealed class AnrWatch(string reportPath, int timeoutInMilliseconds)
{
    private int lastFrame = -1, waited;
    private bool isReported;

    /// <param name="frame">The number of the frame that the main thread is in.</param>
    /// <param name="milliseconds">Time since the last call.</param>
    public void Check(int frame, int milliseconds)
    {
        if (frame != lastFrame)
        {
            lastFrame = frame;
            waited = 0;
            isReported = false;
            return;
        }
        waited += milliseconds;
        if (isReported || waited <= timeoutInMilliseconds) return;
        isReported = true;
        SafeFile.Write(reportPath, string.Create(CultureInfo.InvariantCulture,
            $"{Time.Clock.GetLocalNow():yyyy-MM-dd HH:mm:ss} The main thread has been in frame {frame} for more than {timeoutInMilliseconds} ms. Version {Host.Version}, {Environment.WorkingSet >> 20} MB in use.\n"));
    }

    /// <summary>Starts counting anew, for a program that was paused.</summary>
    public void Rest() => lastFrame = -1;
}

/// <summary>Logs, at the start, the report of a run that had hung.</summary>
public sealed class AnrLogsUploader : IInitializable
{
    internal const string Tag = "ToolKit-ANR-Watchdog";

    /// <summary>The report's file; while it is there, the last run had hung.</summary>
    public static string GetAbsoluteLogsPath() => Path.Combine(DataFolder.Path, "log.file");

    public void Initialize()
    {
        var logger = LogFactory.CreateFor<AnrLogsUploader>(Tag);
        var path = GetAbsoluteLogsPath();
        try
        {
            if (!File.Exists(path))
            {
                logger.Debug("Anr log file {0} not found", path);
                return;
            }
            string text;
            try
            {
                text = SafeFile.ReadText(path);
                logger.Error(text);
            }
            finally
            {
                // Also one that cannot be read: it would be met at each start.
                File.Delete(path);
            }
            logger.Debug(">>>>>>>>>>> Anr message/n{0}/n>>>>>>>>>>><<<<<<<<<", text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            logger.Error(e, "The report cannot be read or deleted: ");
        }
    }
}
