/*
 * Routes each line by one flag. Initialize subscribes SetUp to the "firebase" token; until SetUp
 * sees DependencyStatus.Available, Log passes lines to an engine log target of its own, and from
 * then on to ICrashlytics. Nothing clears the flag, so the change is one-way.
 */
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Firebase.Crashlytics;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Targets;
using Vuro.ToolKit.Logging.Core.Targets.Extensions;

namespace Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget;

/// <summary>Sends errors as reports and other lines as their story. Until Firebase is ready, and without it, they go to the engine's log.</summary>
public sealed class CrashlyticsLoggerTarget(
    [Id("firebase")] IServiceStateChangeToken<FirebaseState> firebaseStateChangeToken, ICrashlytics crashlytics) : ILoggerTarget, IInitializable
{
    private readonly EngineLogTarget engineLog = new();
    /// <summary>
    /// Volatile because Log reads it on whichever thread logged the line, while SetUp sets it from
    /// the token's callback.
    /// </summary>
    private volatile bool initialized;

    public void Initialize() => firebaseStateChangeToken.Subscribe(SetUp);

    public void Log(LogLevel logLevel, Type source, string? tag, string message, Exception? exception)
    {
        if (!initialized)
        {
            engineLog.Log(logLevel, source, tag, message, exception);
            return;
        }
        switch (logLevel)
        {
            case LogLevel.Debug or LogLevel.Info or LogLevel.Warning:
                crashlytics.Log(Format(logLevel, source, tag, message));
                break;
            case LogLevel.Error:
                // An exception is reported as it is, without message, source or tag; a line
                // without one is wrapped, for example as "[ERR | Shop | net] text".
                crashlytics.LogException(exception ?? new LogError(Format(logLevel, source, tag, message)));
                break;
            default:
                // A level outside the enum, such as 7, becomes an error report under this class
                // that names the value in place of the message.
                crashlytics.LogException(new LogError(
                    Format(LogLevel.Error, typeof(CrashlyticsLoggerTarget), tag, $"Unexpected enum value - [LogLevel: {logLevel}]")));
                break;
        }
    }

    private void SetUp(string? id, FirebaseState state)
    {
        var logger = LogFactory.CreateFor<CrashlyticsLoggerTarget>();
        if (state.DependencyStatus == DependencyStatus.Available)
        {
            initialized = true;
            logger.Debug("Firebase Crashlytics is ready to use");
            return;
        }
        logger.Debug("Firebase DependencyStatus: {0}", state.DependencyStatus);
        logger.Error("Couldn't resolve all Firebase dependencies. Firebase Engine SDK isn't safe to use");
    }

    private static string Format(LogLevel level, Type source, string? tag, string message) =>
        $"[{level.AsShortening()} | {source.Name} | {tag}] {message}";
}
