namespace Vuro.ToolKit.StandardMenus;

/// <summary>The component on a menu's template that reports what the user does.</summary>
public interface IUIView<in TEvents, TEventArgs> where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    Canvas? Canvas { get; }
    void Initialize(TEvents? events);
}
