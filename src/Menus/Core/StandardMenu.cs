namespace Vuro.ToolKit.StandardMenus;

/// <summary>A menu that shows one view at a time, made from a template of the manifest.</summary>
public abstract class StandardMenu<TView>(IUILoader uiLoader) where TView : Component
{
    private SceneObject? shownTemplate;

    /// <summary>None when there is no such template, it has no view, or it is open already.</summary>
    protected TView? Open(MenuEntry? entry, MenuConfig config)
    {
        if (entry?.Load() is not { } template || uiLoader.Load(template, config) is not { } menu) return null;
        if (menu.GetComponent<TView>() is not { } view)
        {
            uiLoader.Destroy(template);
            return null;
        }
        shownTemplate = template;
        return view;
    }

    public void Close() => uiLoader.Destroy(shownTemplate ?? throw new InvalidOperationException("Trying to close a not shown Menu!"));
}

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
