using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Workshop;

/// <summary>Filters of the log that can be taken out again; a game binds its own for the whole run.</summary>
public sealed class FilterSwitch(params ILoggerFilter[] filters) : ILoggerFilter
{
    public bool IsOn { get; set; }

    public bool Accepts(LogLevel level, Type source, string? tag, Exception? exception) =>
        !IsOn || Array.TrueForAll(filters, f => f.Accepts(level, source, tag, exception));
}
