using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Lets a grown-up rate the program at any time, whatever the counters say.</summary>
public sealed class ReviewButton : BaseOpenUrlButton
{
    private IRateAppEngine rateAppEngine = null!;

    private void Construct(IRateAppEngine rateAppEngine) => this.rateAppEngine = rateAppEngine;

    protected override void DoTouch()
    {
        if (widgetSettings.parentalGate) ParentalGate.Show(new ParentalGateConfig(ParentalGateSource.RateUs), new ParentalGateEvents(null, _ => Ask()));
        else Ask();
    }

    private void Ask() => WarnDiResolve.For(this, rateAppEngine).Show(new RateAppConfig { ForceShow = true }, new RateAppEvents());
}
