namespace Vuro.ToolKit.Logging.Core.Interfaces;

/// <summary>Decides which lines are written at all.</summary>
public interface ILoggerFilter
{
    bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception);
}
