namespace Vuro.ToolKit.Preferences.Remote.Firebase;

public enum LastFetchStatus { Success = 0, Failure = 1, Pending = 2 }
