namespace Vuro.ToolKit.Firebase.Crashlytics;

/// <summary>Collects what led to a crash. Callable from any thread.</summary>
public interface ICrashlytics
{
    void Log(string text);

    /// <summary>Reports a failure that the program survived.</summary>
    void LogException(Exception exception);
}

/// <summary>Keeps the reports in the file "crash-reports.log" of the data folder.</summary>
public sealed class LocalCrashReports : ICrashlytics
{
    private readonly LineFile file = new("crash-reports.log");

    public void Log(string text) => file.Add(text);

    public void LogException(Exception exception) => file.Add(exception.ToString());
}

/// <summary>Carries a line of log as a report; never thrown.</summary>
public sealed class LogError(string message) : Exception(message);
