namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

/// <summary>Remote values that a developer sets on this device.</summary>
public interface IDebugRemoteClient
{
    void SetValue(string key, string value);
    void DeleteKey(string key);
    void Reset();
    Dictionary<string, string> GetKeysValues();
}
