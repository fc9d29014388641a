using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.Share;

/// <summary>Lets the user send others a link to the program.</summary>
public static class ShareEngine
{
    /// <summary>The program's page in its store; empty while it is in none.</summary>
    public static string Link => AppSettings.instance.appInfo.StorePage;

    /// <summary>Begins a mail, which is how desktops share, and reports it.</summary>
    /// <param name="response">How the user answered the invitation.</param>
    public static void Share(ShareMenuEventArgs response, string text)
    {
        SendAnalytics(new("openMenu", response.MenuType));
        Host.OpenAddress($"mailto:?subject={Uri.EscapeDataString(AppSettings.instance.appInfo.ProductName)}&body={Uri.EscapeDataString(text)}");
    }

    /// <summary>Reports what the user did with the invitation.</summary>
    public static void SendAnalytics(ShareMenuEventArgs args) => AnalyticsService.TrackEvent(
        ReviewSettingsImpl.MakeAnalyticsKey("sharingLink"), new Dictionary<string, object?> { ["action"] = args.Action, ["menuType"] = args.MenuType });
}
