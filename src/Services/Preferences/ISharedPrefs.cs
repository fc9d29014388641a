namespace Vuro.ToolKit.Preferences.Shared;

/// <summary>Texts that all apps of the maker on this device have in common.</summary>
public interface ISharedPrefs
{
    void Set(string key, string value);

    /// <summary>Null for a key that no app has set.</summary>
    string? GetBy(string key);
}
