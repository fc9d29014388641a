namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>For the time when the service has nothing.</summary>
public sealed class NullRuntimeConfig : IRuntimeConfig
{
    public static readonly NullRuntimeConfig Instance = new();

    public string GetString(string key, string defaultValue) => defaultValue;
    public int GetInt(string key, int defaultValue) => defaultValue;
    public float GetFloat(string key, float defaultValue) => defaultValue;
    public bool GetBool(string key, bool defaultValue) => defaultValue;
    public string[] GetKeys() => [];
}
