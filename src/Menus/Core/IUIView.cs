namespace Vuro.ToolKit.StandardMenus;

/// <summary>The component on a menu's template that reports what the user does.</summary>
public interface IUIView<in TEvents, TEventArgs> where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    Canvas? Canvas { get; }
    void Initialize(TEvents? events);
}

/// <summary>Such a component of a menu that comes in several designs.</summary>
public interface IUIViewDesigned<in TEvents, TEventArgs> : IUIView<TEvents, TEventArgs> where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    void SetDesignType(string design);
}
