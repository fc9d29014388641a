using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Asks for a rating when a grown-up wants to give one.</summary>
public class RateAppButton : BaseOpenUrlButton
{
    private StandardRateAppLogic logic = null!;

    private void Construct(StandardRateAppLogic logic) => this.logic = logic;

    protected override void DoTouch()
    {
        if (widgetSettings.parentalGate) ParentalGate.Ask(ParentalGateSource.RateUs, Ask);
        else Ask();
    }

    protected virtual void Ask() => WarnDiResolve.For(this, logic).Show();
}
