using Vuro.ToolKit.Logging.Core.Targets.Exceptions;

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
