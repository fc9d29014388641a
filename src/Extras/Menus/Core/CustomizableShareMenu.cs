using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus;

public sealed class CustomizableShareMenu : CustomizableMenu<ShareMenuStandardUIView, ShareMenuEvents, ShareMenuEventArgs>
{
    protected override string BaseTemplatePath => "MeshUI/ShareMenu/shareUIView";
}
