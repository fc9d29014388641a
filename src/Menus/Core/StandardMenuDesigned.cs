namespace Vuro.ToolKit.StandardMenus;

/// <summary>A menu whose template is one of several designs.</summary>
public abstract class StandardMenuDesigned<TView, TEvents, TEventArgs>(IUILoader uiLoader, MenuGroup<MenuEntry> group) : IStandardMenuDesigned<MenuConfig, TEvents, TEventArgs>
    where TView : Behaviour, IUIView<TEvents, TEventArgs> where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    private SceneObject? shownTemplate;

    /// <summary>False, and no call back, when there is no such design or it is open already.</summary>
    public bool Show(string design, MenuConfig config, TEvents events)
    {
        if (group.MenuList.Find(m => m.Design == design)?.Load() is not { } template || uiLoader.Load(template, config) is not { } menu) return false;
        if (menu.GetComponent<TView>() is not { } view)
        {
            uiLoader.Destroy(template);
            return false;
        }
        shownTemplate = template;
        view.Initialize(events);
        if (config.SortingOrder is { } order && view.Canvas is { } canvas) canvas.SortingOrder = order;
        SetDesignType(view, design);
        return true;
    }

    public void Close() => uiLoader.Destroy(shownTemplate ?? throw new InvalidOperationException("Trying to close a not shown Menu!"));

    protected abstract void SetDesignType(TView view, string design);
}
