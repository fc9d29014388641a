namespace Vuro.ToolKit.StandardMenus;

/// <summary>What came of a menu.</summary>
public class MenuEventArgs;

/// <summary>Who wants to hear of a menu's end.</summary>
public class MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    public MenuEvents() { }
    public MenuEvents(Action<TEventArgs>? closed, Action<TEventArgs>? succeed) => (Closed, Succeed) = (closed, succeed);

    public event Action<TEventArgs>? Closed, Succeed;

    public void FireClosed(TEventArgs args) => Closed?.Invoke(args);
    public void FireSucceed(TEventArgs args) => Succeed?.Invoke(args);
}
