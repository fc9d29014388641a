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
