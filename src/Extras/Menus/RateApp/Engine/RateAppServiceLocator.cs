using System.Runtime.CompilerServices;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The menus around a rating for code that is handed no services.</summary>
public static class RateAppServiceLocator
{
    private static IParentalGateMenu? parentalMenu;
    private static IContactUsMenu? contactUsMenu;
    private static IShareMenu? sharingLinkMenu;
    private static IRateAppMenu? rateAppMenus;
    private static IRateAppLogic? rateApplicationLogic;
    private static string? shareAppLink;

    static RateAppServiceLocator() => StaticState.OnReset(static () =>
        (parentalMenu, contactUsMenu, sharingLinkMenu, rateAppMenus, rateApplicationLogic, shareAppLink) = (null, null, null, null, null, null));

    public static IParentalGateMenu ParentalMenu => Get(parentalMenu);
    public static IContactUsMenu ContactUsMenu => Get(contactUsMenu);
    public static IShareMenu SharingLinkMenu => Get(sharingLinkMenu);
    public static IRateAppMenu RateAppMenu => Get(rateAppMenus);
    public static IRateAppLogic RateApplicationLogic => Get(rateApplicationLogic);
    public static string ShareAppLink => Get(shareAppLink);

    public static void Configure(IContactUsMenu contactUs, IShareMenu share, IParentalGateMenu gate, IRateAppMenu rateApp, IRateAppLogic logic, string shareLink) =>
        (contactUsMenu, sharingLinkMenu, parentalMenu, rateAppMenus, rateApplicationLogic, shareAppLink) = (contactUs, share, gate, rateApp, logic, shareLink);

    private static T Get<T>(T? service, [CallerArgumentExpression(nameof(service))] string name = "") where T : class =>
        service ?? throw new InvalidOperationException($"{name} for RateApp not configured, please call 'RateAppServiceLocator.Configure' before use RateApp");
}
