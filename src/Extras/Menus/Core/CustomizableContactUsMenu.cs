using Vuro.ToolKit.StandardMenus.ContactUs.Menu;

namespace Vuro.ToolKit.StandardMenus;

public sealed class CustomizableContactUsMenu : CustomizableMenu<ContactUsStandardUIView, ContactUsEvents, ContactUsEventArgs>
{
    protected override string BaseTemplatePath => "MeshUI/ContactUs/contactUsUIView";
}
