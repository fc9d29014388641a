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
