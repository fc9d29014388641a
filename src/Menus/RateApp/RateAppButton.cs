namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Asks for a rating when a grown-up wants to give one.</summary>
public sealed class RateAppButton : ButtonWidget
{
    private StandardRateAppLogic logic = null!;

    private void Construct(StandardRateAppLogic logic) => this.logic = logic;

    protected override void DoTouch() => logic.Show();
}
