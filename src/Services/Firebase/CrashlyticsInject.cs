/*
 * Adds crash reports to the log's targets through the container that the given LoggerInject
 * carries, and hands the same LoggerInject back so that calls can be chained.
 */
using Vuro.ToolKit.Firebase.Crashlytics;
using Vuro.ToolKit.Logging.Core.Inject;

namespace Vuro.ToolKit.Firebase.CrashlyticsLoggerTarget.Inject;

public static class CrashlyticsInject
{
    /// <summary>Makes crash reports the target of the log, in release builds only.</summary>
    public static LoggerInject BindCrashlytics(this LoggerInject loggerInject)
    {
        if (Host.IsDebugBuild) return loggerInject;
        var container = loggerInject.Container;
        // An ICrashlytics bound earlier is kept; LocalCrashReports only fills the gap.
        if (!container.IsBound<ICrashlytics>()) container.Bind<ICrashlytics>().To<LocalCrashReports>();
        container.Bind<ILoggerTarget>().To<CrashlyticsLoggerTarget>();
        return loggerInject;
    }
}
