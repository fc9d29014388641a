using Vuro.ToolKit.StandardMenus.RateApp.Menu;

namespace Vuro.ToolKit.StandardMenus;

public sealed class CustomizableRateAppMenu : CustomizableMenu<RateAppUIView, RateAppMenuEvents, RateAppEventArgs>
{
    protected override string BaseTemplatePath => "UI/rateUsUIView";
}
