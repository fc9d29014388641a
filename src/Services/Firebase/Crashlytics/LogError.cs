namespace Vuro.ToolKit.Firebase.Crashlytics;

/// <summary>Carries a line of log as a report; never thrown.</summary>
public sealed class LogError(string message) : Exception(message);
