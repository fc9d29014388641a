using Vuro.ToolKit.Analytics;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Reports what comes of questions for a rating.</summary>
public sealed class AnalyticsTracker(IRateAppReadOnlySettings settings)
{
    public void Send(RateAppFinishEventArgs args) => Send(args.Action);

    /// <summary>A menu that was closed without an answer ends the question at once.</summary>
    public void SendClosed(Action<RateAppFinishEventArgs>? finishCallback)
    {
        var closed = new RateAppFinishEventArgs { RateAppMenuClosed = true };
        Send(closed);
        finishCallback.Raise(closed);
    }

    public void Send(string? action) => AnalyticsService.TrackEvent(RateAppEngine.AnalyticsKey, new Dictionary<string, object?>
    {
        ["action"] = action, ["menuType"] = settings.RateUsMenuDesign, ["number"] = settings.ShowedCount,
    });
}
