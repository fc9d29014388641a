namespace Vuro.ToolKit.Preferences.Remote.Firebase;

/// <summary>How the last fetch went.</summary>
public readonly record struct FetchInfo(
    LastFetchStatus LastFetchStatus, FetchFailureReason LastFetchFailureReason, DateTimeOffset ThrottledEndTime, DateTimeOffset FetchTime);
