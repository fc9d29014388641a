namespace Vuro.ToolKit.Firebase.Crashlytics;

public static class LogErrorExtensions
{
    /// <summary>A line of log in the form in which crash reports take it.</summary>
    public static LogError AsException(this string text) => new(text);
}
