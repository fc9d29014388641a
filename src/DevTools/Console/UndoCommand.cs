namespace Vuro.ToolKit.DebugConsole;

/// <summary>Brings back everything that the console has changed, in this run and before.</summary>
[ConsoleCommand("Tools/Undo all changes")]
public sealed class UndoCommand : IConsoleCommand
{
    [Inject] private readonly ConsoleChanges changes = null!;
    [Inject] private readonly ConsoleSwitches switches = null!;

    public void Execute()
    {
        changes.Undo();
        switches.Reset();
        EngineLog.Message("Everything is as it was before the console changed it.");
    }
}
