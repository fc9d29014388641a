using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Keeps the console's own switches from start to start.</summary>
public sealed class ConsoleSwitches
{
    private readonly List<(string Key, IConsoleSwitch Switch)> switches = [];

    /// <summary>Takes a switch in, and puts it to where it was left.</summary>
    public void Add(string path, IConsoleSwitch added)
    {
        var key = "console_" + path;
        switches.Add((key, added));
        if (LocalPrefs.HasKey(key)) Put(added, LocalPrefs.GetInt(key) == 1);
    }

    /// <summary>Writes down where all of them are now.</summary>
    public void Store()
    {
        foreach (var (key, known) in switches) LocalPrefs.SetInt(key, known.IsOn ? 1 : 0);
        LocalPrefs.Save();
    }

    /// <summary>Everything off, as in a program that never had a console.</summary>
    public void Reset()
    {
        foreach (var (key, known) in switches)
        {
            Put(known, false);
            LocalPrefs.DeleteKey(key);
        }
        LocalPrefs.Save();
    }

    /// <summary>One that fails holds up no other.</summary>
    private static void Put(IConsoleSwitch known, bool isOn)
    {
        if (known.IsOn != isOn) Guard.Run(() => known.IsOn = isOn);
    }
}
