namespace Vuro.ToolKit.Logging.Core.Filters;

public sealed class AllowAllFilter : ILoggerFilter
{
    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => true;
}

/// <summary>Keeps back what only helps while developing.</summary>
public sealed class ReleaseFilter : ILoggerFilter
{
    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => logLevel > LogLevel.Debug;
}

/// <summary>Accepts what a function of level, source, tag and exception accepts.</summary>
public sealed class FuncFilter(Func<LogLevel, Type, string?, Exception?, bool> filter) : ILoggerFilter
{
    private readonly Func<LogLevel, Type, string?, Exception?, bool> filter = filter ?? throw new ArgumentNullException(nameof(filter));

    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => filter(logLevel, source, tag, exception);
}
