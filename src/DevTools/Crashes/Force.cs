/*
 * Ends the process, writes log entries or throws, each on demand, so that crash and error reports
 * can be tried. The four crash methods share Crash and differ only in the name they pass to it.
 * The Native methods write to the engine's log, LogError and ThrowException to the log of this
 * class.
 */
namespace Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.DebugConsoleFeatures;

/// <summary>Fails on purpose, to see that reports arrive.</summary>
public static class Force
{
    private static readonly ILog Log = LogFactory.Create(typeof(Force));

    /// <summary>
    /// The method's own name becomes the end of the message, here "Force |&gt;
    /// AccessViolationCrash"; it alone tells the four crashes apart.
    /// </summary>
    public static void AccessViolationCrash() => Crash(nameof(AccessViolationCrash));
    public static void FatalErrorCrash() => Crash(nameof(FatalErrorCrash));
    public static void AbortCrash() => Crash(nameof(AbortCrash));
    public static void PureVirtualFunctionCrash() => Crash(nameof(PureVirtualFunctionCrash));

    public static void NativeAssert() => EngineLog.Assert("Force |> NativeAssert");
    public static void NativeError() => EngineLog.Error("Force |> NativeError");
    public static void NativeWarning() => EngineLog.Warning("Force |> NativeWarning");

    public static void LogError()
    {
        Log.Debug("This is test debug log right before warning log");
        Log.Warning("This is test warning log between debug log and error log");
        Log.Error("This is test error log after debug and warning logs");
    }

    /// <summary>
    /// Nothing here catches the exception, so it goes on to the caller after both log entries are
    /// written.
    /// </summary>
    public static void ThrowException()
    {
        Log.Debug("This is test debug log right before exception");
        Log.Warning("This is test warning log between debug log and exception");
        throw new InvalidOperationException("This is test exception after debug and warning logs");
    }

    // The process ends at once in the same way, whatever the kind.
    private static void Crash(string kind) => Environment.FailFast($"Force |> {kind}");
}
