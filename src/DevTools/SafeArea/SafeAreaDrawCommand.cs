using Vuro.ToolKit.DebugConsole;

namespace Vuro.Drawing.SafeArea.Debugging;

[ConsoleCommand("Tools/Draw Safe Area")]
public sealed class SafeAreaDrawCommand : PageCommand<SafeAreaDrawViewBuilder>;
