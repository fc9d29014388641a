using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ContactUs.Services;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>
/// Asks whether the user likes the program, and goes on from there: who does is led to the store and invited to tell others,
/// who does not may write to the maker.
/// </summary>
public class StandardRateAppLogic(
    RateAppSettings settings, IReviewSettings reviewSettings, IRateAppMenu rateMenu, IContactUsMenu contactUsMenu, IShareMenu shareMenu,
    IParentalGateMenu parentalGate, ISupportEngine support, AppState appState)
{
    /// <summary>Begins with the letter U+0441, by which the maker's reports know it.</summary>
    public const string ContactAction = "\u0441ontactUs";

    private const int LeastGoodStars = 4;

    /// <summary>False when there is nothing to ask, or it is asked already.</summary>
    public bool Show() => rateMenu.Show(settings.Designs.RateUs, MenuConfig.Empty, new(_ => Report("close"), Judge));

    /// <summary>Leads on from an answer, until <see cref="End"/>.</summary>
    protected void Judge(RateAppEventArgs answer)
    {
        var isGood = answer.Rated ?? answer.Stars >= LeastGoodStars;
        Report(isGood ? "well" : "badly");
        if (!isGood) AskForMail();
        else if (!settings.Switches.Parental) OpenStore(InviteToShare);
        else
            AskGrownUp(() =>
            {
                Report("request");
                OpenStore(InviteToShare);
            });
    }

    protected virtual void OpenStore(Action goOn)
    {
        ReviewRequestProxy.OpenStore();
        Report("openStore");
        goOn();
    }

    /// <summary>Nothing more follows from the answer.</summary>
    protected virtual void End() { }

    protected virtual void Report(string action) => Report("rateUs", action, settings.Designs.RateUs);

    private void InviteToShare()
    {
        if (!settings.Switches.SharingMenuLink || ShareEngine.Link == "" || !shareMenu.Show(settings.Designs.SharingMenuLink, MenuConfig.Empty, new(Close, Share))) End();

        void Close(ShareMenuEventArgs answer)
        {
            Report("sharingLink", answer.Action, answer.MenuType);
            End();
        }

        void Share(ShareMenuEventArgs answer)
        {
            Report("sharingLink", answer.Action, answer.MenuType);
            AskGrownUp(() =>
            {
                Report("sharingLink", "openMenu", answer.MenuType);
                ShareEngine.Share(ShareEngine.Link);
                End();
            });
        }
    }

    private void AskForMail()
    {
        if (!support.HasAddress) End();
        else if (!settings.Switches.ContactUs) AskGrownUp(Write);
        else if (!contactUsMenu.Show(settings.Designs.ContactUs, MenuConfig.Empty, new(a => Go(a, End), a => Go(a, () => AskGrownUp(Write))))) End();

        void Go(ContactUsEventArgs answer, Action next)
        {
            Report(ContactAction, answer.Action, answer.MenuType);
            next();
        }

        void Write()
        {
            support.OpenSupport();
            End();
        }
    }

    /// <summary>Whoever has the page for grown-ups open has just shown to be one.</summary>
    private void AskGrownUp(Action goOn)
    {
        if (appState.uiViewMode.HasFlag(QuentaAppUIViewMode.InfoView)) goOn();
        else if (!parentalGate.Show(new ParentalGateConfig(ParentalGateSource.Default), new ParentalGateEvents(_ => End(), _ => goOn()))) End();
    }

    private void Report(string @event, string action, string menuType) =>
        AnalyticsService.TrackEvent(reviewSettings.CreateAnalyticsKey(@event), new Dictionary<string, object?> { ["action"] = action, ["menuType"] = menuType });
}
