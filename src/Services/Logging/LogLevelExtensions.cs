/*
 * Translates levels by switches whose last arm catches undefined values, so none of them throws.
 */
namespace Vuro.ToolKit.Logging.Core.Targets.Extensions;

/// <summary>Levels as the engine's log and short texts know them.</summary>
public static class LogLevelExtensions
{
    /// <summary>
    /// Debug and Info both become Message, so Info comes back from ToLogger as Debug.
    /// </summary>
    public static EngineLogLevel ToEngine(this LogLevel level) => level switch
    {
        LogLevel.Warning => EngineLogLevel.Warning,
        LogLevel.Error => EngineLogLevel.Error,
        _ => EngineLogLevel.Message,
    };

    /// <summary>
    /// Engine levels other than Message and Warning count as errors.
    /// </summary>
    public static LogLevel ToLogger(this EngineLogLevel level) => level switch
    {
        EngineLogLevel.Message => LogLevel.Debug,
        EngineLogLevel.Warning => LogLevel.Warning,
        _ => LogLevel.Error,
    };

    public static string AsShortening(this LogLevel level) => level switch
    {
        LogLevel.Debug => "DBG",
        LogLevel.Info => "INF",
        LogLevel.Warning => "WRN",
        LogLevel.Error => "ERR",
        _ => "",
    };
}
