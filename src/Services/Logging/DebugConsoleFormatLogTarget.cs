using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;
using Vuro.ToolKit.Logging.Core.Targets.Exceptions;

namespace Vuro.ToolKit.Logging.Core.Targets;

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
