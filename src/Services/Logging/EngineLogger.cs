using Vuro.ToolKit.Logging.Core.Targets.Extensions;

namespace Vuro.ToolKit.Logging.Core.Targets;

/// <summary>
/// Writes to the engine's log behind the kernel's back: the first line puts the forwarding in front of the engine's log
/// handler, so that the engine's own lines go through the kernel too, and what comes out of the kernel goes to the former one.
/// </summary>
public static class EngineLogger
{
    private static readonly Lock Gate = new();
    private static Action<EngineLogEntry>? formerHandler;

    static EngineLogger() => StaticState.OnReset(static () =>
    {
        if (formerHandler != null && EngineLog.Handler.Target is EngineLogForwarding) EngineLog.Handler = formerHandler;
        formerHandler = null;
    });

    public static void Write(LogLevel level, string text) => Handler()(new EngineLogEntry(level.ToEngine(), text));

    private static Action<EngineLogEntry> Handler()
    {
        lock (Gate)
        {
            if (formerHandler != null) return formerHandler;
            if (EngineLog.Handler.Target is EngineLogForwarding)
                throw new LoggerInitializeException("Failed initialize logHandler cause it already EngineLogForwarding");
            formerHandler = EngineLog.Handler;
            EngineLog.Handler = new EngineLogForwarding().Forward;
            return formerHandler;
        }
    }
}
