using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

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

/// <summary>Leads straight to the store, behind the gate if a remote value does not say otherwise.</summary>
public sealed class RateAppRequester(IParentalGateMenu parentalGate, IReviewSettings reviewSettings, IAnalyticsService analyticsService)
{
    private const string GateContainer = "ParentalGateContainer";

    private int parentalGateAttempts;
    private bool isSuccessful;

    /// <summary>Raised with every request and whether the store has opened yet, without waiting for the gate.</summary>
    public event Action<bool>? OnRateAppRequested;

    public bool UseParentalGate => reviewSettings.IsParentalGateEnabled;

    public void RequestRateApp()
    {
        if (UseParentalGate && ReviewRequestProxy.HasPage)
        {
            parentalGateAttempts++;
            parentalGate.Show(
                new ParentalGateConfig(ParentalGateSource.RateUs, parentView: Scenes.Find(GateContainer)?.Transform),
                new ParentalGateEvents(static _ => MessageBus.Dispatch(AMEvents.pgClose), _ => RateApp()));
        }
        else RateApp();
        analyticsService.TrackEvent(reviewSettings.CreateAnalyticsKey("rateAppButton"), new Dictionary<string, object?>
        {
            ["result"] = isSuccessful, ["attempts"] = parentalGateAttempts, ["pg"] = UseParentalGate,
        });
        OnRateAppRequested.Raise(isSuccessful);
    }

    public void RateApp()
    {
        if (!ReviewRequestProxy.HasPage) return;
        isSuccessful = true;
        MessageBus.Dispatch(AMEvents.raSuccess);
        ReviewRequestProxy.OpenStore();
    }
}
