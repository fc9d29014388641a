namespace Vuro.ToolKit.Preferences.Remote.Firebase;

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
