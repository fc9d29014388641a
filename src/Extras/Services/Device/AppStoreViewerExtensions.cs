using System.Globalization;

namespace Vuro.ToolKit.Utilities.Addresses;

/// <summary>For stores that number their apps.</summary>
public static class AppStoreViewerExtensions
{
    extension(AppStoreViewer)
    {
        public static bool preloadAppPage(int appID, string tokenProvider, QuentaAppReferalsSource campaignSource,
            Action<string>? OnLoaded, Action<string?, string?>? OnNotLoaded) =>
            AppStoreViewer.preloadAppPage(Name(appID), tokenProvider, campaignSource, OnLoaded, OnNotLoaded);

        public static bool ShowAppPage(int appID) => AppStoreViewer.ShowAppPage(Name(appID));

        public static bool IsAppPagePreloaded(int appID) => AppStoreViewer.IsAppPagePreloaded(Name(appID));

        public static void RemoveAppPage(int appID) => AppStoreViewer.RemoveAppPage(Name(appID));
    }

    private static string Name(int appID) => appID.ToString(CultureInfo.InvariantCulture);
}
