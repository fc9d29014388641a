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
public sealed class StandardRateAppLogic(
    RateAppSettings settings, IReviewSettings reviewSettings, IRateAppMenu rateMenu, IContactUsMenu contactUsMenu, IShareMenu shareMenu,
    IParentalGateMenu parentalGate, ISupportEngine support, AppState appState)
{
    /// <summary>Begins with the letter U+0441, by which the maker's reports know it.</summary>
    private const string ContactAction = "\u0441ontactUs";

    /// <summary>False when there is nothing to ask, or it is asked already.</summary>
    public bool Show() => rateMenu.Show(settings.Designs.RateUs, MenuConfig.Empty, new(_ => Report("close"), Judge));

    private void Judge(RateAppEventArgs answer)
    {
        var isGood = answer.Rated == true;
        Report(isGood ? "well" : "badly");
        if (!isGood) AskForMail();
        else if (settings.Switches.Parental) AskGrownUp(OpenStore);
        else OpenStore();
    }

    private void OpenStore()
    {
        ReviewRequestProxy.OpenStore();
        Report("openStore");
        if (settings.Switches.SharingMenuLink && ShareEngine.Link != "")
            shareMenu.Show(settings.Designs.SharingMenuLink, MenuConfig.Empty, new(a => Report("sharingLink", a.Action, a.MenuType), a =>
            {
                Report("sharingLink", a.Action, a.MenuType);
                AskGrownUp(() =>
                {
                    Report("sharingLink", "openMenu", a.MenuType);
                    ShareEngine.Share(ShareEngine.Link);
                });
            }));
    }

    private void AskForMail()
    {
        if (!support.HasAddress) return;
        if (!settings.Switches.ContactUs) AskGrownUp(support.OpenSupport);
        else
            contactUsMenu.Show(settings.Designs.ContactUs, MenuConfig.Empty, new(a => Report(ContactAction, a.Action, a.MenuType), a =>
            {
                Report(ContactAction, a.Action, a.MenuType);
                AskGrownUp(support.OpenSupport);
            }));
    }

    /// <summary>Whoever has the page for grown-ups open has just shown to be one.</summary>
    private void AskGrownUp(Action goOn)
    {
        if (appState.uiViewMode.HasFlag(QuentaAppUIViewMode.InfoView)) goOn();
        else parentalGate.Show(new ParentalGateConfig(ParentalGateSource.Default), new ParentalGateEvents(null, _ => goOn()));
    }

    private void Report(string action) => Report("rateUs", action, settings.Designs.RateUs);

    private void Report(string @event, string action, string menuType) =>
        AnalyticsService.TrackEvent(reviewSettings.CreateAnalyticsKey(@event), new Dictionary<string, object?> { ["action"] = action, ["menuType"] = menuType });
}
