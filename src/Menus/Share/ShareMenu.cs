using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.Share.Menu;

/// <param name="menuType">The design that was shown.</param>
public sealed class ShareMenuEventArgs(string action, string menuType) : MenuEventArgs
{
    public string Action { get; } = action;
    public string MenuType { get; } = menuType;
}

public sealed class ShareMenuEvents(Action<ShareMenuEventArgs>? closed, Action<ShareMenuEventArgs>? succeed) : MenuEvents<ShareMenuEventArgs>(closed, succeed);

public interface IShareMenu : IStandardMenuDesigned<MenuConfig, ShareMenuEvents, ShareMenuEventArgs>;

/// <summary>Invites to tell others of the program.</summary>
public sealed class ShareMenu(IUILoader uiLoader, StandardMenusManifest manifest)
    : StandardMenuDesigned<ShareMenuStandardUIView, ShareMenuEvents, ShareMenuEventArgs>(uiLoader, manifest.ShareMenu), IShareMenu;

public sealed class ShareMenuStandardUIView : AnswerUIView<ShareMenuEvents, ShareMenuEventArgs>
{
    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.ShareMenuView;
    protected override string SuccessEvent => AMEvents.shareSuccess;
    protected override string CloseEvent => AMEvents.shareClose;
    protected override ShareMenuEventArgs MakeSuccess() => new("touch", MenuType);
    protected override ShareMenuEventArgs MakeClosed() => new("close", MenuType);
}
