using Vuro.Engine;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.Preferences.Remote.Firebase;

/// <summary>Values from the local file "remote/firebase.json" in place of the server's.</summary>
public sealed class LocalFirebaseRemoteConfig : IFirebaseRemoteConfig
{
    private Dictionary<string, string> fetched = [], active = [];

    public FetchInfo Info { get; private set; }

    public IEnumerable<string> Keys => active.Keys;

    public Task Fetch(TimeSpan cacheExpiration)
    {
        fetched = LocalValues.Read("firebase");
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
