/*
 * Brings the process down by different routes, or logs or throws, to show which kinds of failure
 * reach the reports. The command classes hold no state; each forwards to one method of Force. Two
 * of the crashes go through CallNative, which picks a native function for the running system, and
 * the other two use .NET calls.
 */
using System.Runtime.InteropServices;
using Vuro.ToolKit.DebugConsole;

namespace Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.DebugConsoleFeatures;

/// <summary>Fails on purpose, to see that reports arrive.</summary>
public static class Force
{
    private static readonly ILog Log = LogFactory.Create(typeof(Force));

    /// <summary>Writes where nothing may be written.</summary>
    public static void AccessViolationCrash() => Marshal.WriteByte(1 << 20, 0);

    /// <summary>
    /// Ends the process at once, without finally blocks, and passes the text on as the reason.
    /// </summary>
    public static void FatalErrorCrash() => Environment.FailFast("Force |> FatalErrorCrash");

    /// <summary>
    /// The pairs stand in the order of CallNative's parameters: Windows, Linux, macOS. Swapping
    /// them would look for a library the system does not have.
    /// </summary>
    public static void AbortCrash() => CallNative(("ucrtbase", "abort"), ("libc.so.6", "abort"), ("libSystem.dylib", "abort"));

    /// <summary>Does what the C++ library does when a method without a body is called.</summary>
    public static void PureVirtualFunctionCrash() =>
        CallNative(("vcruntime140", "_purecall"), ("libstdc++.so.6", "__cxa_pure_virtual"), ("libc++abi.dylib", "__cxa_pure_virtual"));

    /// <summary>
    /// These three go through EngineLog and not through Log, so the two ways into the logs can be
    /// tried separately.
    /// </summary>
    public static void NativeAssert() => EngineLog.Assert("Force |> NativeAssert");
    public static void NativeError() => EngineLog.Error("Force |> NativeError");
    public static void NativeWarning() => EngineLog.Warning("Force |> NativeWarning");

    /// <summary>
    /// The order matters: each text names its neighbours, so a reader of the report can check that
    /// the entries before the error came along in the right order.
    /// </summary>
    public static void LogError()
    {
        Log.Debug("This is test debug log right before warning log");
        Log.Warning("This is test warning log between debug log and error log");
        Log.Error("This is test error log after debug and warning logs");
    }

    public static void ThrowException()
    {
        Log.Debug("This is test debug log right before exception");
        Log.Warning("This is test warning log between debug log and exception");
        throw new InvalidOperationException("This is test exception after debug and warning logs");
    }

    /// <summary>
    /// The function is called without arguments and its result is ignored, so only functions of
    /// that shape belong in the pairs. A missing library or function gives an ordinary .NET
    /// exception from Load or GetExport in place of the native crash.
    /// </summary>
    private static unsafe void CallNative((string Library, string Function) windows, (string, string) linux, (string, string) mac)
    {
        // Every system that is neither Windows nor macOS takes the Linux pair; on Linux AbortCrash
        // thus calls abort from libc.so.6.
        var (library, function) = OperatingSystem.IsWindows() ? windows : OperatingSystem.IsMacOS() ? mac : linux;
        ((delegate* unmanaged<void>)NativeLibrary.GetExport(NativeLibrary.Load(library), function))();
    }
}

[ConsoleCommand("Tools/Crashlytics/Force AccessViolationCrash")]
internal sealed class ForceAccessViolationCrashCommand : IConsoleCommand
{
    /// <summary>
    /// The byte goes to address 1 &lt;&lt; 20, which is 1,048,576. The crash relies on nothing
    /// writable being mapped there.
    /// </summary>
    public void Execute() => Force.AccessViolationCrash();
}

[ConsoleCommand("Tools/Crashlytics/Force FatalErrorCrash")]
internal sealed class ForceFatalErrorCrashCommand : IConsoleCommand
{
    public void Execute() => Force.FatalErrorCrash();
}

[ConsoleCommand("Tools/Crashlytics/Force AbortCrash")]
internal sealed class ForceAbortCrashCommand : IConsoleCommand
{
    public void Execute() => Force.AbortCrash();
}

[ConsoleCommand("Tools/Crashlytics/Force PureVirtualFunctionCrash")]
internal sealed class ForcePureVirtualFunctionCrashCommand : IConsoleCommand
{
    public void Execute() => Force.PureVirtualFunctionCrash();
}

[ConsoleCommand("Tools/Crashlytics/Force NativeAssert")]
internal sealed class ForceNativeAssertCommand : IConsoleCommand
{
    public void Execute() => Force.NativeAssert();
}

[ConsoleCommand("Tools/Crashlytics/Force NativeError")]
internal sealed class ForceNativeErrorCommand : IConsoleCommand
{
    public void Execute() => Force.NativeError();
}

[ConsoleCommand("Tools/Crashlytics/Force NativeWarning")]
internal sealed class ForceNativeWarningCommand : IConsoleCommand
{
    public void Execute() => Force.NativeWarning();
}

[ConsoleCommand("Tools/Crashlytics/Force LogError")]
internal sealed class ForceLogErrorCommand : IConsoleCommand
{
    public void Execute() => Force.LogError();
}

[ConsoleCommand("Tools/Crashlytics/Force ThrowException")]
internal sealed class ForceThrowExceptionCommand : IConsoleCommand
{
    /// <summary>
    /// The exception passes through Execute uncaught, so the process ends only if no caller handles
    /// it.
    /// </summary>
    public void Execute() => Force.ThrowException();
}
