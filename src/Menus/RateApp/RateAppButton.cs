using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Asks for a rating when a grown-up wants to give one.</summary>
public class RateAppButton : BaseOpenUrlButton
{
    private StandardRateAppLogic logic = null!;

    private void Construct(StandardRateAppLogic logic) => this.logic = logic;

    protected override void DoTouch()
    {
        if (widgetSettings.parentalGate) ParentalGate.Show(new ParentalGateConfig(ParentalGateSource.RateUs), new ParentalGateEvents(null, _ => Ask()));
        else Ask();
    }

    protected virtual void Ask() => WarnDiResolve.For(this, logic).Show();
}
