using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus;

public sealed class CustomizableShareMenu : CustomizableMenu<ShareMenuStandardUIView, ShareMenuEvents, ShareMenuEventArgs>
{
    protected override string BaseTemplatePath => "MeshUI/ShareMenu/shareUIView";

    protected override void DoShow(string design) =>
        AnalyticsService.TrackEvent(ReviewSettingManager.CreateAnalyticsKey("sharingLink"), new Dictionary<string, object?> { ["action"] = "show", ["menuType"] = design });
}
