using Vuro.ToolKit.Logging.Core.Enums;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Lets through what a build for children would log; for trying that in a debug build.</summary>
public sealed class ReleaseFilterTest : ILoggerFilter
{
    public bool Accepts(LogLevel level, Type source, string? tag, Exception? exception) => level > LogLevel.Debug;
}
