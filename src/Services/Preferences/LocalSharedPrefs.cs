using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Preferences.Shared;

/// <summary>Keeps them in a file beside the other preferences.</summary>
public sealed class LocalSharedPrefs : ISharedPrefs
{
    private readonly LocalStorage store = new("shared", autoSave: true);

    public void Set(string key, string value) => store.SetBy(key, value);

    public string? GetBy(string key) => store.GetBy(key);
}
