namespace Vuro.ToolKit.Firebase.Crashlytics;

/// <summary>Keeps the reports in the file "crash-reports.log" of the data folder.</summary>
public sealed class LocalCrashReports : ICrashlytics
{
    private readonly LineFile file = new("crash-reports.log");

    public void Log(string text) => file.Add(text);

    public void LogException(Exception exception) => file.Add(exception.ToString());
}
