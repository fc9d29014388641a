using Game;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.CrossPromotion.Runtime;

namespace Workshop;

/// <summary>All that a game can do with the maker's other apps.</summary>
public static class PromoScene
{
    public static void Build()
    {
        var hasApps = ServiceContainer.Project!.Resolve<IAdServiceStatus>().IsEnabled;
        var page = new PaperPage(WorkshopStage.Build(), "Other apps", hasApps ? "Count the icons, and put them on the notes." : "Start with --adverts to see them.");
        if (!hasApps) return;
        var desk = new SceneObject("Desk").AddComponent<PromoDesk>();
        desk.page = page;
        page.AddRow(0, "Icons", ("Count", desk.Count), ("Next", desk.PutNext), ("All", desk.PutAll), ("Several copies", desk.AllowCopies), ("Remove", desk.Remove));
        page.AddRow(1, "Gallery", ("One banner", desk.ShowBanner), ("All in a row", desk.ShowRow), ("As an advert", desk.ShowAdvert), ("Upright", desk.TurnUpright));
        page.AddRow(2, "Ways out", ("Install bugs", desk.Install), ("Quiet log", desk.SilenceLog));
        AddLink(page);
    }

    /// <summary>A link as a game has it anywhere: it looks whether the app is there, and asks a grown-up only for the store.</summary>
    private static void AddLink(PaperPage page)
    {
        using var hold = Scenes.HoldWakes();
        var link = page.AddKey<OpenAppLinkButton>(2, 2, "Link", GameColors.Leaf, out var top);
        (link.appKey, link.uaEvent) = (PromoDesk.App, "app_ws_link");
        (link.localAppLink, link.storeAppLink) = (PaperPage.WriteOnKey(top, "Open bugs").Object, PaperPage.WriteOnKey(top, "Get bugs").Object);
    }
}
