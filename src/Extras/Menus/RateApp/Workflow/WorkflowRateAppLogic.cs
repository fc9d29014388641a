using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ContactUs.Services;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp.RatingWorkflow;

/// <summary>Follows each answer by a workflow of its own, independent of others.</summary>
public sealed class WorkflowRateAppLogic(
    IRateAppReadOnlySettings settings, AnalyticsTracker tracker, SystemReview systemReview, IParentalGateMenu parentalGateMenu,
    IContactUsMenu contactUsMenu, IShareMenu shareMenu, ISupportEngine supportEngine) : IRateAppLogic
{
    public void Execute(RateAppEventArgs rateAppResponse, Action<RateAppFinishEventArgs>? finishCallback)
    {
        if (rateAppResponse.IsClosed) tracker.SendClosed(finishCallback);
        else new RateAppWorkflow(settings, tracker, systemReview, parentalGateMenu, contactUsMenu, shareMenu, supportEngine).Execute(rateAppResponse, finishCallback);
    }
}
