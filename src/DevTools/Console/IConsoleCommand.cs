namespace Vuro.ToolKit.DebugConsole;

/// <summary>Something that a developer can choose in the console; made when it is first chosen, and kept.</summary>
public interface IConsoleCommand
{
    void Execute();
}
