namespace Vuro.ToolKit.DebugConsole;

/// <summary>Something that a developer can choose in the console; made when it is first chosen, and kept.</summary>
public interface IConsoleCommand
{
    void Execute();
}

/// <summary>Lists a class in the console's menu under a path such as "Tools/Modules Inspector".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConsoleCommandAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>Shows a page, which it makes when it is first chosen and then keeps.</summary>
public abstract class PageCommand<T> : IConsoleCommand where T : ViewBuilder
{
    [Inject] private readonly ServiceContainer services = null!;
    [Inject] private readonly DeveloperConsole console = null!;
    private T? page;

    public void Execute() => console.Push(page ??= services.Create<T>());
}

/// <summary>A setting in the console's menu, listed like a command. The console keeps it from start to start.</summary>
public interface IConsoleSwitch
{
    bool IsOn { get; set; }
}
