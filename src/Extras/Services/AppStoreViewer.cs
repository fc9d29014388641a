using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.Utilities.Addresses;

/// <summary>
/// Shows store pages inside the app, on platforms that can. This one cannot: every request fails and callers open the
/// store itself. A native viewer would report to the object of this name.
/// </summary>
public sealed class AppStoreViewer : GlobalSingletonBehaviour<AppStoreViewer>
{
    private static readonly AnalyticsKey EnableKey = new KwilAnalyticsKey("asv", "enable").SetStore();

    static AppStoreViewer() => StaticState.OnReset(static () =>
    {
        (OnPageLoaded, OnPageNotLoaded, OnPageClosed) = (null, null, null);
        IsEnabled = false;
    });

    public static event Action<string>? OnPageLoaded;

    /// <summary>With the error code and the rest of the viewer's message.</summary>
    public static event Action<string?, string?>? OnPageNotLoaded;

    public static event Action? OnPageClosed;

    public static bool IsEnabled { get; set; }

    public static bool preloadAppPage(string appID, string tokenProvider, QuentaAppReferalsSource campaignSource,
        Action<string>? OnLoaded, Action<string?, string?>? OnNotLoaded) => Refuse();

    public static bool preloadAppPage(int appID, string tokenProvider, QuentaAppReferalsSource campaignSource,
        Action<string>? OnLoaded, Action<string?, string?>? OnNotLoaded) => Refuse();

    public static bool ShowAppPage(string appID) => Refuse();

    public static bool ShowAppPage(int appID) => Refuse();

    public static bool IsAppPagePreloaded(string appID) => Refuse();

    public static bool IsAppPagePreloaded(int appID) => Refuse();

    public static void RemoveAppPage(string appID) => Refuse();

    public static void RemoveAppPage(int appID) => Refuse();

    public static void RemoveAllAppPages() => Refuse();

    public void OnAppPageLoaded(string message)
    {
        EngineLog.Message("AppstoreHandler: OnAppPageLoaded: " + message);
        OnPageLoaded.Raise(message);
    }

    public void OnAppPageNotLoaded(string message)
    {
        EngineLog.Message("AppstoreHandler: OnAppPageNotLoaded: " + message);
        var blank = message.IndexOf(' ');
        if (message == "") OnPageNotLoaded.Raise(null, null);
        else if (blank < 0) OnPageNotLoaded.Raise(message, null);
        else OnPageNotLoaded.Raise(message[..blank], message[blank..]);
    }

    public void OnAppPageClosed()
    {
        OnPageClosed.Raise();
        EngineLog.Message("AppstoreHandler:: AppPage closed.");
    }

    protected override void DoAwake()
    {
        Object.Name = nameof(AppStoreViewer);
        ReadIsEnabled();
        LocalPrefs.Save();
        RemoteConfig.ClientInitialized += OnClientInitialized;
    }

    protected override void DoDestroy() => RemoteConfig.ClientInitialized -= OnClientInitialized;

    private static bool Refuse()
    {
        Run();
        return false;
    }

    private static void OnClientInitialized(Source source) => ReadIsEnabled();

    private static void ReadIsEnabled()
    {
        IsEnabled = RemoteConfig.GetBool(EnableKey);
        // Older versions kept the switch there.
        LocalPrefs.DeleteKey(EnableKey.ToString());
    }
}
