namespace Vuro.ToolKit.Preferences.Remote.Firebase;

/// <summary>The calls that the program makes to Firebase Remote Config. Tasks may end on any thread.</summary>
public interface IFirebaseRemoteConfig
{
    /// <summary>Gets the server's values, unless those at hand are younger than the expiration.</summary>
    Task Fetch(TimeSpan cacheExpiration);

    /// <summary>Makes the fetched values the ones that are read.</summary>
    Task Activate();

    FetchInfo Info { get; }

    /// <summary>The names of the activated values, of this run or an earlier one.</summary>
    IEnumerable<string> Keys { get; }

    string GetText(string key);
}

/// <summary>How the last fetch went.</summary>
public readonly record struct FetchInfo(
    LastFetchStatus LastFetchStatus, FetchFailureReason LastFetchFailureReason, DateTimeOffset ThrottledEndTime, DateTimeOffset FetchTime);

public enum LastFetchStatus { Success = 0, Failure = 1, Pending = 2 }

public enum FetchFailureReason { Invalid = 0, Throttled = 1, Error = 2 }

/// <summary>Values from the local file "remote/firebase.json" in place of the server's.</summary>
/// <param name="defaults">Values that hold where the file has none.</param>
public sealed class LocalFirebaseRemoteConfig(IReadOnlyDictionary<string, string>? defaults = null) : IFirebaseRemoteConfig
{
    private Dictionary<string, string> fetched = [], active = [];

    public FetchInfo Info { get; private set; }

    public IEnumerable<string> Keys => active.Keys;

    public Task Fetch(TimeSpan cacheExpiration)
    {
        fetched = LocalValues.Read("firebase");
        foreach (var (key, value) in defaults ?? new Dictionary<string, string>()) fetched.TryAdd(key, value);
        Info = new FetchInfo { FetchTime = Time.Clock.GetUtcNow() };
        return Task.CompletedTask;
    }

    public Task Activate()
    {
        active = fetched;
        return Task.CompletedTask;
    }

    public string GetText(string key) => active.GetValueOrDefault(key, "");
}
