namespace Vuro.ToolKit.StandardMenus.ExitForm.Menu;

public sealed class ExitFormEventArgs : MenuEventArgs;

public sealed class ExitFormEvents : MenuEvents<ExitFormEventArgs>;

/// <summary>Asks whether the player wants to leave. Who stays closes the form, and who leaves ends the program: nobody is called back.</summary>
public interface IExitFormMenu : IStandardMenu<MenuConfig, ExitFormEvents, ExitFormEventArgs>;

/// <inheritdoc/>
public sealed class ExitFormMenu(IUILoader uiLoader, StandardMenusManifest manifest) : StandardMenu<ExitFormUIView>(uiLoader), IExitFormMenu
{
    public bool Show(MenuConfig config, ExitFormEvents? events)
    {
        if (Open(manifest.ExitForm.MenuList[0], config) is not { } form) return false;
        if (config.SortingOrder is { } order) form.GetComponent<Canvas>()?.SortingOrder = order;
        return true;
    }
}
