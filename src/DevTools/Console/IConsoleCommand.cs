namespace Vuro.Engine;

/// <summary>Something that a developer can choose in the console; made with its parameterless constructor.</summary>
public interface IConsoleCommand
{
    void Execute();
}
