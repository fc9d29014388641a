namespace Vuro.ToolKit.StandardMenus.ExitForm.Menu;

public sealed class ExitFormEventArgs : MenuEventArgs;

public sealed class ExitFormEvents : MenuEvents<ExitFormEventArgs>;

/// <summary>Asks whether the player wants to leave. Who stays closes the form, and who leaves ends the program: nobody is called back.</summary>
public interface IExitFormMenu : IStandardMenu<MenuConfig, ExitFormEvents, ExitFormEventArgs>;

/// <inheritdoc/>
public sealed class ExitFormMenu(IUILoader uiLoader, StandardMenusManifest manifest) : IExitFormMenu
{
    private SceneObject Template => manifest.ExitForm.MenuList[0].Load() ?? throw new FileNotFoundException("The exit form has no template.", manifest.ExitForm.MenuList[0].Template);

    public bool Show(MenuConfig config, ExitFormEvents events)
    {
        if (uiLoader.Load(Template, config) is not { } form) return false;
        if (config.SortingOrder is { } order && form.GetComponent<Canvas>() is { } canvas) canvas.SortingOrder = order;
        return true;
    }

    public void Close() => uiLoader.Destroy(Template);
}
