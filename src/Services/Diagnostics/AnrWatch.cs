using System.Globalization;

namespace Vuro.ToolKit.ANRWatchDog;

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
