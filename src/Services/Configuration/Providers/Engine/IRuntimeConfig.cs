namespace Vuro.ToolKit.Preferences.Remote.Engine.Config;

/// <summary>The values that the remote-config service has at hand.</summary>
public interface IRuntimeConfig
{
    string GetString(string key, string defaultValue);
    int GetInt(string key, int defaultValue);
    float GetFloat(string key, float defaultValue);
    bool GetBool(string key, bool defaultValue);
    string[] GetKeys();
}
