using System.Diagnostics.CodeAnalysis;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.AppsIdentifiers.Service;

/// <summary>Knows all of the maker's apps by their tags, and which of them are on this device.</summary>
public sealed class AppsIdentifiersController
{
    private const string PaidAppSuffix = "-paid";

    private static readonly ILog Logger = LogFactory.CreateFor<AppsIdentifiersController>();
    private static AppsIdentifiersController? created;

    private readonly AppSettings appSettings;
    private readonly AppsDocumentUpdate<AppsIdentifiersState> update;
    private AppsIdentifiersState state = AppsIdentifiersState.CreateInstanceFromSavedData();
    private IReadOnlyDictionary<string, AppIdentifierInfo> apps = new Dictionary<string, AppIdentifierInfo>();

    static AppsIdentifiersController() => StaticState.OnReset(static () => created = null);

    public AppsIdentifiersController(AppSettings appSettings, [Id("preferences_remote_state")] IServiceStateChangeToken<bool> remotesToken, IFileLoader fileLoader)
    {
        created = this;
        this.appSettings = appSettings;
        update = new(new KwilAnalyticsKey("ai", "configVersion"), fileLoader, Logger, "requesting config at {0}");
        UpdateAppLinks();
        remotesToken.Subscribe((_, _) => EngineDispatcher.Dispatch(HandleRemoteUpdate));
    }

    /// <summary>The maker has published another list.</summary>
    public event Action? Updated;

    /// <summary>The latest one, for records that are handed no services.</summary>
    public static AppsIdentifiersController instance => created ?? throw new InvalidOperationException("The list of apps has not started yet.");

    /// <summary>Another object for each list of apps.</summary>
    internal object Edition => apps;

    public static bool IsPaidVersion(string appTag) => appTag == "" || appTag.EndsWith(PaidAppSuffix, StringComparison.Ordinal);

    /// <summary>Empty for an app that is the paid version itself.</summary>
    public static string GetTagOfPaidVersionOfTheApp(string appTag) => IsPaidVersion(appTag) ? "" : appTag + PaidAppSuffix;

    public bool TryGetAppInfoByTag(string? appTag, [NotNullWhen(true)] out AppIdentifierInfo? info)
    {
        info = null;
        return !string.IsNullOrEmpty(appTag) && apps.TryGetValue(appTag, out info);
    }

    /// <summary>The app itself or its paid version.</summary>
    public bool IsInstalled(string appTag, bool forceCheck = false) =>
        TryGetAppInfoByTag(GetTagOfPaidVersionOfTheApp(appTag), out var paid) && paid.IsInstalled(forceCheck)
        || TryGetAppInfoByTag(appTag, out var own) && own.IsInstalled(forceCheck);

    public AppIdentifierInfo? GetAppEntryById(string appId) => appId == "" ? null : apps.Values.FirstOrDefault(a => a.AppId == appId);

    private void UpdateAppLinks()
    {
        apps = state.TagIdentifiers;
        var thisApp = appSettings.appInfo;
        if (thisApp.AppTag == "" && GetAppEntryById(thisApp.AppId) is { } entry) thisApp.UpdateAppTag(entry.CurrentTag);
    }

    private void HandleRemoteUpdate() => update.Run(state, received =>
    {
        state = received;
        UpdateAppLinks();
        Updated.Raise();
    });
}
