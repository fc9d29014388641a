using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.StandardMenus.Share;

/// <summary>Lets the user send others a link to the program.</summary>
public static class ShareEngine
{
    /// <summary>The program's page in its store; empty while it is in none.</summary>
    public static string Link => AppSettings.instance.appInfo.StorePage;

    /// <summary>Begins a mail, which is how desktops share.</summary>
    public static void Share(string text) =>
        Host.OpenAddress($"mailto:?subject={Uri.EscapeDataString(AppSettings.instance.appInfo.ProductName)}&body={Uri.EscapeDataString(text)}");
}
