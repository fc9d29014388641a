using Vuro.ToolKit.Analytics;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Opens the program's page in its store.</summary>
public sealed class RateAppOpenButton : BaseOpenUrlButton
{
    private IReviewSettings reviewSettings = null!;
    private IAnalyticsService analyticsService = null!;

    public RateAppRequester RateAppRequester { get; private set; } = null!;

    private void Construct(IReviewSettings reviewSettings, IAnalyticsService analyticsService) =>
        (this.reviewSettings, this.analyticsService) = (reviewSettings, analyticsService);

    protected override void DoAwake()
    {
        base.DoAwake();
        RateAppRequester = new(ParentalGate, WarnDiResolve.For(this, reviewSettings), WarnDiResolve.For(this, analyticsService));
    }

    protected override void DoTouch() => RateAppRequester.RequestRateApp();
}
