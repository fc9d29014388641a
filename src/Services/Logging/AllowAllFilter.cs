/*
 * Accepts each line, whatever its level, source, tag or exception.
 */
namespace Vuro.ToolKit.Logging.Core.Filters;

public sealed class AllowAllFilter : ILoggerFilter
{
    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => true;
}
