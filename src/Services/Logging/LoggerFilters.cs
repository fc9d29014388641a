namespace Vuro.ToolKit.Logging.Core.Filters;

/// <summary>Accepts what a function of level, source, tag and exception accepts.</summary>
public sealed class FuncFilter(Func<LogLevel, Type, string?, Exception?, bool> filter) : ILoggerFilter
{
    private readonly Func<LogLevel, Type, string?, Exception?, bool> filter = filter ?? throw new ArgumentNullException(nameof(filter));

    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => filter(logLevel, source, tag, exception);
}
