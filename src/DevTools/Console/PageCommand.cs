namespace Vuro.ToolKit.DebugConsole;

/// <summary>Shows a page, which it makes when it is first chosen and then keeps.</summary>
public abstract class PageCommand<T> : IConsoleCommand where T : ViewBuilder
{
    [Inject] private readonly ServiceContainer services = null!;
    [Inject] private readonly DeveloperConsole console = null!;
    private T? page;

    public void Execute() => console.Push(page ??= services.Create<T>());
}
