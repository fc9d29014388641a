using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The page on which the program is rated.</summary>
public static class ReviewRequestProxy
{
    /// <summary>As the remote value: the page itself, and not its form for ratings.</summary>
    private const string AppPage = "appPage";

    private static readonly string[] WebSchemes = [Uri.UriSchemeHttp, Uri.UriSchemeHttps];

    /// <summary>False for a program that is in no store.</summary>
    public static bool HasPage => Page != "";

    /// <summary>A remote value may name another page, but nothing that is no web page.</summary>
    private static string Page
    {
        get
        {
            var remote = RemoteConfig.GetString(ReviewSettingsImpl.MakeAnalyticsKey("url"));
            if (Uri.TryCreate(remote, UriKind.Absolute, out var uri) && WebSchemes.Contains(uri.Scheme)) return remote;
            var page = AppSettings.instance.appInfo.StorePage;
            return page.Contains('?') && !AppPage.Equals(remote, StringComparison.OrdinalIgnoreCase) ? page + "&reviewId=0" : page;
        }
    }

    public static void OpenStore()
    {
        if (HasPage) Host.OpenAddress(Page);
    }
}
