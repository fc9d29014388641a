using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Marks the question for a rating as open while it is there.</summary>
public sealed class RateUsControllerUni : Behaviour
{
    private AppState appState = null!;

    private IReviewSettings settings = null!;

    private void Construct(AppState appState, IReviewSettings settings) => (this.appState, this.settings) = (appState, settings);

    protected override void Wake()
    {
        (appState, settings) = (WarnDiResolve.For(this, appState), WarnDiResolve.For(this, settings));
        appState.uiViewMode |= QuentaAppUIViewMode.ReviewView;
        AnalyticsService.TrackEvent(settings.CreateAnalyticsKey("request"), new Dictionary<string, object?> { ["action"] = "open" });
    }

    protected override void OnDestroy()
    {
        appState.uiViewMode &= ~QuentaAppUIViewMode.ReviewView;
        MessageBus.Dispatch(AMEvents.raClose);
    }
}
