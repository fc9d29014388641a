namespace Vuro.ToolKit.Firebase.Crashlytics;

/// <summary>Collects what led to a crash. Callable from any thread.</summary>
public interface ICrashlytics
{
    void Log(string text);

    /// <summary>Reports a failure that the program survived.</summary>
    void LogException(Exception exception);
}
