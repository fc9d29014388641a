using System.Globalization;

namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>Values kept as texts; one that does not fit the wanted type counts as missing.</summary>
public sealed class TextRuntimeConfig(IReadOnlyDictionary<string, string> values) : IRuntimeConfig
{
    public string GetString(string key, string defaultValue) => values.GetValueOrDefault(key, defaultValue);

    public int GetInt(string key, int defaultValue) =>
        int.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public float GetFloat(string key, float defaultValue) =>
        float.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public bool GetBool(string key, bool defaultValue) => bool.TryParse(values.GetValueOrDefault(key), out var value) ? value : defaultValue;

    public string[] GetKeys() => [.. values.Keys];
}
