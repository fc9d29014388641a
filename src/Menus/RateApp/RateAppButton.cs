using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Asks for a rating when a grown-up wants to give one.</summary>
public class RateAppButton : BaseOpenUrlButton
{
    private IRatingQuestion question = null!;

    private void Construct(IRatingQuestion question) => this.question = question;

    protected override void DoTouch()
    {
        if (widgetSettings.parentalGate) ParentalGate.Ask(ParentalGateSource.RateUs, Ask);
        else Ask();
    }

    protected virtual void Ask() => WarnDiResolve.For(this, question).Show();
}

/// <summary>The way in which the program asks for a rating.</summary>
public interface IRatingQuestion
{
    /// <summary>False when there is nothing to ask, or it is asked already.</summary>
    bool Show();
}
