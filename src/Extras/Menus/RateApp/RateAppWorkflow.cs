using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ContactUs.Services;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp.RatingWorkflow;

/// <summary>The steps that may follow from an answer, and the ways between them.</summary>
public sealed class RateAppWorkflow(
    IRateAppReadOnlySettings settings, AnalyticsTracker tracker, SystemReview systemReview, IParentalGateMenu parentalGateMenu,
    IContactUsMenu contactUsMenu, IShareMenu shareMenu, ISupportEngine supportEngine)
{
    private const int LeastGoodStars = 4;
    private const string ShareEvent = "sharingLink";

    private static readonly ILog Log = LogFactory.CreateFor<RateAppWorkflow>();

    public void Execute(RateAppEventArgs rateAppResponse, Action<RateAppFinishEventArgs>? finishCallback) =>
        CreateWorkflowTree(finishCallback).Enter(new WorkflowContext(rateAppResponse));

    private BaseState CreateWorkflowTree(Action<RateAppFinishEventArgs>? finishCallback)
    {
        var evaluation = Step(static _ => Log.Info("Starting RateUs evaluation..."));
        var finish = Step(_ =>
        {
            finishCallback?.Invoke(new RateAppFinishEventArgs());
            Log.Info("RateUs Finished.");
        });

        var badly = Step(_ => tracker.Send(new RateAppFinishEventArgs { RateAppMenuFailure = true }));
        var contactUs = new BaseState(ShowContactUs);
        var gateBeforeMail = new BaseState(ShowGate);
        var mail = Step(_ => supportEngine.OpenSupport());

        var well = Step(_ => tracker.Send(new RateAppFinishEventArgs { RateAppMenuSuccess = true }));
        var gateBeforeStore = new BaseState(ShowGate);
        var store = new BaseState(OpenStore);
        var invitation = new BaseState(ShowShareMenu);
        var gateBeforeSharing = new BaseState(ShowGate);
        var share = Step(context =>
        {
            tracker.SendFromMenu(ShareEvent, "openMenu", context.ShareMenuType);
            ShareEngine.Share(ShareEngine.Link);
        });

        evaluation.Transit(well, static c => c.RateAppMenuResponse.Rated ?? c.RateAppMenuResponse.Stars >= LeastGoodStars).Else().Transit(badly);

        badly.Transit(contactUs, _ => settings.Switches.ContactUs).Else().Transit(gateBeforeMail);
        contactUs.Transit(gateBeforeMail, HasSucceeded).Else().Transit(finish);
        gateBeforeMail.Transit(mail, HasSucceeded).Else().Transit(finish);
        mail.Always().Transit(finish);

        well.Transit(gateBeforeStore, _ => settings.Switches.Parental).Else().Transit(store);
        gateBeforeStore.Transit(store, HasSucceeded).Else().Transit(finish);
        store.Transit(invitation, _ => settings.Switches.SharingMenuLink).Else().Transit(finish);
        invitation.Transit(gateBeforeSharing, HasSucceeded).Else().Transit(finish);
        gateBeforeSharing.Transit(share, HasSucceeded).Else().Transit(finish);
        share.Always().Transit(finish);
        return evaluation;

        static bool HasSucceeded(WorkflowContext context) => context.Succeed;
    }

    /// <summary>A step that needs nobody's answer.</summary>
    private static BaseState Step(Action<WorkflowContext> act) => new((context, next) =>
    {
        act(context);
        next();
    });

    private void OpenStore(WorkflowContext context, Action next)
    {
        if (systemReview.TryAsk(next)) return;
        ReviewRequestProxy.OpenStore();
        settings.Preferences.IsRated = true;
        tracker.Send(new RateAppFinishEventArgs { StoreOpened = true });
        next();
    }

    private void ShowGate(WorkflowContext context, Action next)
    {
        var events = new ParentalGateEvents(_ => GoOn(false), _ => GoOn(true));
        if (parentalGateMenu.Show(new ParentalGateConfig(ParentalGateSource.Default), events)) return;
        Log.Error("Couldn't show ParentalGate");
        GoOn(false);

        void GoOn(bool hasPassed)
        {
            context.Succeed = hasPassed;
            next();
        }
    }

    private void ShowContactUs(WorkflowContext context, Action next)
    {
        var design = settings.Designs.ContactUs;
        if (contactUsMenu.Show(design, MenuConfig.Empty, new(a => GoOn(a, false), a => GoOn(a, true)))) return;
        Log.Error("Couldn't show ContactUsMenu with design " + design);
        context.Succeed = false;
        next();

        void GoOn(ContactUsEventArgs answer, bool wantsToWrite)
        {
            tracker.SendFromMenu(StandardRateAppLogic.ContactAction, answer.Action, answer.MenuType);
            context.Succeed = wantsToWrite;
            next();
        }
    }

    private void ShowShareMenu(WorkflowContext context, Action next)
    {
        var design = settings.Designs.SharingMenuLink;
        if (shareMenu.Show(design, MenuConfig.Empty, new(a => GoOn(a, false), a => GoOn(a, true)))) return;
        Log.Error("Couldn't show ShareMenu with design " + design);
        context.Succeed = false;
        next();

        void GoOn(ShareMenuEventArgs answer, bool wantsToShare)
        {
            tracker.SendFromMenu(ShareEvent, answer.Action, answer.MenuType);
            (context.Succeed, context.ShareMenuType) = (wantsToShare, answer.MenuType);
            next();
        }
    }
}
