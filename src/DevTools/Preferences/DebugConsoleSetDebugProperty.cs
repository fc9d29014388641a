/*
 * Keeps one console switch in the local preferences, read when the object is made and saved at
 * each change.
 */
using Vuro.ToolKit.DebugConsole;
using Vuro.ToolKit.Preferences.Local;

namespace DebugConsole;

/// <summary>Marks this device as a developer's in the analytics of the next start.</summary>
[ConsoleCommand("System/RemotesSetDebugProperty")]
public sealed class DebugConsoleSetDebugProperty : IConsoleSwitch
{
    private const string Key = "isDebug";

    /// <summary>
    /// Only a stored 1 means on, matching the 1 or 0 written below.
    /// </summary>
    public bool RemotesSetDebugProperty { get; private set; } = LocalPrefs.GetInt(Key) == 1;

    bool IConsoleSwitch.IsOn
    {
        get => RemotesSetDebugProperty;
        set
        {
            // Must come first, because the method called next stores what the property holds.
            RemotesSetDebugProperty = value;
            UpdateRemotesSetDebugProperty();
        }
    }

    private void UpdateRemotesSetDebugProperty()
    {
        LocalPrefs.SetInt(Key, RemotesSetDebugProperty ? 1 : 0);
        LocalPrefs.Save();
    }
}
