/*
 * Puts the methods of Force into the console's menu, one command class for each path under
 * Tools/Crashlytics. The classes hold no state and Execute passes the call straight on, so Force
 * alone decides what happens and whether the call returns.
 */
using Vuro.ToolKit.DebugConsole;

namespace Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.DebugConsoleFeatures;

[ConsoleCommand("Tools/Crashlytics/Force AccessViolationCrash")]
internal sealed class ForceAccessViolationCrashCommand : IConsoleCommand
{
    public void Execute() => Force.AccessViolationCrash();
}

[ConsoleCommand("Tools/Crashlytics/Force FatalErrorCrash")]
internal sealed class ForceFatalErrorCrashCommand : IConsoleCommand
{
    /// <summary>
    /// Does not return: Environment.FailFast ends the process without running finally blocks, so
    /// whatever is not yet saved is lost.
    /// </summary>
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
    /// <summary>
    /// Returns normally after three entries, in the order debug, warning, error.
    /// </summary>
    public void Execute() => Force.LogError();
}

[ConsoleCommand("Tools/Crashlytics/Force ThrowException")]
internal sealed class ForceThrowExceptionCommand : IConsoleCommand
{
    /// <summary>
    /// The exception leaves Execute as well, and what becomes of it is up to whoever runs the
    /// command.
    /// </summary>
    public void Execute() => Force.ThrowException();
}
