namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Lets a grown-up rate the program by the engine that counts games, whatever its counters say.</summary>
public sealed class ReviewButton : RateAppButton
{
    private IRateAppEngine rateAppEngine = null!;

    private void Construct(IRateAppEngine rateAppEngine) => this.rateAppEngine = rateAppEngine;

    protected override void Ask() => WarnDiResolve.For(this, rateAppEngine).Show(new RateAppConfig { ForceShow = true }, new RateAppEvents());
}
