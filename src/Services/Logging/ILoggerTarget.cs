namespace Vuro.ToolKit.Logging.Core.Interfaces;

/// <summary>A place where lines go. Called for one line at a time, on the thread that logged it.</summary>
public interface ILoggerTarget
{
    void Log(LogLevel logLevel, Type source, string? tag, string message, Exception? exception);
}
