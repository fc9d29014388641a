namespace Vuro.ToolKit.Preferences.Remote.Firebase;

public enum FetchFailureReason { Invalid = 0, Throttled = 1, Error = 2 }
