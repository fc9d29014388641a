using Vuro.ToolKit.DebugConsole;

namespace DebugConsole;

/// <summary>The toolkit's page at a second place of the menu, where the game's own things are.</summary>
[ConsoleCommand("System/Local Prefs Inspector")]
public sealed class LocalPrefsCommand : PageCommand<LocalPrefsViewBuilder>;

public sealed class LocalPrefsViewBuilder(DeveloperConsole console, ConsoleChanges changes, ConsoleSwitches switches)
    : Vuro.ToolKit.DebugConsole.LocalPreferences.LocalPrefsViewBuilder(console, changes, switches);
