namespace Vuro.ToolKit.Logging.Core.Filters;

/// <summary>Keeps back what only helps while developing.</summary>
public sealed class ReleaseFilter : ILoggerFilter
{
    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => logLevel > LogLevel.Debug;
}
