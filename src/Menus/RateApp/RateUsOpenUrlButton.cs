using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Leads a grown-up to the page for ratings. When it goes, it tells what has come of the question.</summary>
public sealed class RateUsOpenUrlButton : BaseOpenUrlButton
{
    /// <summary>Goes once the user has gone on to the store.</summary>
    public SceneObject? UIView;

    private IReviewSettings settings = null!;
    private int parentalGateAttempts;
    private bool isRated;

    /// <summary>Raised once, with whether the user went on to the store.</summary>
    public event Action<bool>? Callback;

    private void Construct(IReviewSettings settings) => this.settings = settings;

    protected override void DoAwake()
    {
        base.DoAwake();
        settings = WarnDiResolve.For(this, settings);
        widgetSettings.parentalGate = settings.IsParentalGateEnabled;
    }

    protected override void DoTouch()
    {
        if (!ReviewRequestProxy.HasPage) return;
        if (!widgetSettings.parentalGate)
        {
            RateApp();
            return;
        }
        parentalGateAttempts++;
        ParentalGate.Ask(ParentalGateSource.Site, RateApp);
    }

    protected override void DoDestroy()
    {
        Guard.Run(this, static b => AnalyticsService.TrackEvent(b.settings.CreateAnalyticsKey("btn"), new Dictionary<string, object?>
        {
            ["result"] = b.isRated, ["attempts"] = b.parentalGateAttempts, ["pg"] = b.widgetSettings.parentalGate,
        }));
        Callback.Raise(isRated);
    }

    private void RateApp()
    {
        isRated = true;
        MessageBus.Dispatch(AMEvents.raSuccess);
        ReviewRequestProxy.OpenStore();
        Destroy(UIView);
    }
}
