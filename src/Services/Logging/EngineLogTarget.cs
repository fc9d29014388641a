using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;
using Vuro.ToolKit.Logging.Core.Targets.Exceptions;
using Vuro.ToolKit.Logging.Core.Targets.Extensions;

namespace Vuro.ToolKit.Logging.Core.Targets;

/// <summary>Writes to the engine's log at once, with the tag in front and, from other threads, the stack behind.</summary>
public sealed class EngineLogTarget : ILoggerTarget
{
    public void Log(LogLevel logLevel, Type source, string? tag, string message, Exception? exception)
    {
        var text = string.IsNullOrEmpty(tag) ? message : $"{tag}: {message}";
        if (exception != null) text += exception.ToLogString() + Environment.NewLine;
        if (!MainThread.IsCurrent) text += Environment.StackTrace + Environment.NewLine;
        EngineLogger.Write(logLevel, text);
    }
}

/// <summary>Writes to the engine's log on the main thread, with the module and tag in brackets in front.</summary>
public class DebugConsoleFormatLogTarget : ILoggerTarget
{
    private static readonly string[] ExcludeFromNames = ["Vuro.ToolKit.", "Vuro.Legacy."];

    public void Log(LogLevel logLevel, Type source, string? tag, string message, Exception? exception)
    {
        if (MainThread.IsCurrent)
        {
            EngineLogger.Write(logLevel, FormatMessage(source, tag, message, exception));
            return;
        }
        message += Environment.StackTrace;
        EngineDispatcher.Dispatch(() => EngineLogger.Write(logLevel, FormatMessage(source, tag, message, exception)));
    }

    /// <summary>A message that brings its own bracket keeps it.</summary>
    protected virtual string FormatMessage(Type source, string? tag, string message, Exception? exception)
    {
        var prefix = message.StartsWith('[') ? "" : string.IsNullOrEmpty(tag) ? $"[{ModuleOf(source)}] " : $"[{ModuleOf(source)},{tag}] ";
        return prefix + message + (exception == null ? "" : exception.ToLogString() + Environment.NewLine);
    }

    // The toolkit's modules are namespaces; the game's classes may have none.
    private static string ModuleOf(Type source) => ExcludeFromNames.Aggregate(
        source.Namespace ?? source.Assembly.GetName().Name!, static (name, excluded) => name.Replace(excluded, "", StringComparison.Ordinal));
}

/// <summary>
/// Writes to the engine's log behind the kernel's back: the first line puts the forwarding in front of the engine's log
/// handler, so that the engine's own lines go through the kernel too, and what comes out of the kernel goes to the former one.
/// </summary>
public static class EngineLogger
{
    private static readonly Lock Gate = new();
    private static Action<EngineLogEntry>? formerHandler;

    static EngineLogger() => StaticState.OnReset(static () =>
    {
        if (formerHandler != null && EngineLog.Handler.Target is EngineLogForwarding) EngineLog.Handler = formerHandler;
        formerHandler = null;
    });

    public static void Write(LogLevel level, string text) => Handler()(new EngineLogEntry(level.ToEngine(), text));

    private static Action<EngineLogEntry> Handler()
    {
        lock (Gate)
        {
            if (formerHandler != null) return formerHandler;
            if (EngineLog.Handler.Target is EngineLogForwarding)
                throw new LoggerInitializeException("Failed initialize logHandler cause it already EngineLogForwarding");
            formerHandler = EngineLog.Handler;
            EngineLog.Handler = new EngineLogForwarding().Forward;
            return formerHandler;
        }
    }
}

/// <summary>Brings what is written to the engine's log into the kernel.</summary>
public sealed class EngineLogForwarding
{
    private static readonly ILog LogInstance = LogFactory.CreateFor<EngineLogForwarding>();

    public void Forward(EngineLogEntry entry) => LogInstance.LogFormat(entry.Level.ToLogger(), entry.Text, null);
}

public sealed class LoggerInitializeException(string message) : Exception(message);
