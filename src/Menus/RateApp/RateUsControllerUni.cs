using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Marks the question for a rating as open while it is there.</summary>
public sealed class RateUsControllerUni : CountedView
{
    private IReviewSettings settings = null!;

    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.ReviewView;

    private void Construct(IReviewSettings settings) => this.settings = settings;

    protected override void Wake() =>
        AnalyticsService.TrackEvent(WarnDiResolve.For(this, settings).CreateAnalyticsKey("request"), new Dictionary<string, object?> { ["action"] = "open" });

    protected override void OnDestroy() => MessageBus.Dispatch(AMEvents.raClose);
}
