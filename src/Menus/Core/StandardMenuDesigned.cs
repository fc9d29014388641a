namespace Vuro.ToolKit.StandardMenus;

/// <summary>A menu whose template is one of several designs.</summary>
public abstract class StandardMenuDesigned<TView, TEvents, TEventArgs>(IUILoader uiLoader, MenuGroup<MenuEntry> group)
    : StandardMenu<TView>(uiLoader), IStandardMenuDesigned<MenuConfig, TEvents, TEventArgs>
    where TView : Behaviour, IUIViewDesigned<TEvents, TEventArgs> where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    /// <summary>False, and no call back, when there is no such design or it is open already.</summary>
    public bool Show(string design, MenuConfig config, TEvents? events)
    {
        if (Open(group.MenuList.Find(m => m.Design == design), config) is not { } view) return false;
        view.Initialize(events);
        if (config.SortingOrder is { } order) view.Canvas?.SortingOrder = order;
        view.SetDesignType(design);
        return true;
    }
}
