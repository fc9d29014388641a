using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.ContactUs.Menu;

/// <param name="menuType">The design that was shown.</param>
public sealed class ContactUsEventArgs(string action, string menuType) : MenuEventArgs
{
    public string Action { get; } = action;
    public string MenuType { get; } = menuType;
}

public sealed class ContactUsEvents(Action<ContactUsEventArgs>? closed, Action<ContactUsEventArgs>? succeed) : MenuEvents<ContactUsEventArgs>(closed, succeed);

public interface IContactUsMenu : IStandardMenuDesigned<MenuConfig, ContactUsEvents, ContactUsEventArgs>;

/// <summary>Invites to write to the maker.</summary>
public sealed class ContactUsMenu(IUILoader uiLoader, StandardMenusManifest manifest)
    : StandardMenuDesigned<ContactUsStandardUIView, ContactUsEvents, ContactUsEventArgs>(uiLoader, manifest.ContactUs), IContactUsMenu;

public sealed class ContactUsStandardUIView : AnswerUIView<ContactUsEvents, ContactUsEventArgs>
{
    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.ContactUsView;
    protected override string SuccessEvent => AMEvents.contactUsSuccess;
    protected override string CloseEvent => AMEvents.contactUsClose;
    protected override ContactUsEventArgs MakeSuccess() => new("touch", MenuType);
    protected override ContactUsEventArgs MakeClosed() => new("close", MenuType);
}
