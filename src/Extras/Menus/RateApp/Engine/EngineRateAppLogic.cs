using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ContactUs.Services;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The usual way on from an answer, for programs that count. While one answer is followed, others start nothing.</summary>
public sealed class EngineRateAppLogic(
    RateAppSettings appSettings, IReviewSettings reviewSettings, IRateAppMenu rateMenu, IContactUsMenu contactUsMenu, IShareMenu shareMenu,
    IParentalGateMenu parentalGate, ISupportEngine support, AppState appState,
    IRateAppReadOnlySettings settings, AnalyticsTracker tracker, SystemReview systemReview)
    : StandardRateAppLogic(appSettings, reviewSettings, rateMenu, contactUsMenu, shareMenu, parentalGate, support, appState), IRateAppLogic
{
    private Action<RateAppFinishEventArgs>? finish;
    private bool isFollowing;

    public void Execute(RateAppEventArgs rateAppResponse, Action<RateAppFinishEventArgs>? finishCallback)
    {
        if (rateAppResponse.IsClosed) tracker.SendClosed(finishCallback);
        else if (!isFollowing)
        {
            (isFollowing, finish) = (true, finishCallback);
            Judge(rateAppResponse);
        }
    }

    protected override void Report(string action) => tracker.Send(action);

    protected override void OpenStore(Action goOn)
    {
        if (systemReview.TryAsk(goOn)) return;
        settings.Preferences.IsRated = true;
        base.OpenStore(goOn);
    }

    protected override void End()
    {
        isFollowing = false;
        finish?.Invoke(new RateAppFinishEventArgs());
    }
}
