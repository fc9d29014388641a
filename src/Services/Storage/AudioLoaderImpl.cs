using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.StorageServices.Data;
using Vuro.ToolKit.StorageServices.FileStorage.Audio.Data;

namespace Vuro.ToolKit.StorageServices.FileStorage.Audio;

/// <summary>The audio loader for code that is handed no services; before they have started there are no bundles.</summary>
public static class AudioLoader
{
    private static AudioLoaderImpl? audioLoader;

    static AudioLoader() => StaticState.OnReset(static () => audioLoader = null);

    public static bool IsInitialized => audioLoader?.IsInitialized == true;
    public static bool IsUpdated => audioLoader?.IsUpdated == true;

    public static void Initialize(AudioLoaderImpl loader) => audioLoader = loader;

    /// <summary>The table names it for this version of the app.</summary>
    public static bool HasBundle(string bundleName) => audioLoader?.HasBundle(bundleName) == true;

    public static DownloadingProgress? GetAssetBundle(string bundleName, int attempts, float attemptsDelay) =>
        audioLoader?.LoadAssetBundle(bundleName, attempts, attemptsDelay);
}

/// <summary>
/// Chooses the newest version of a bundle that suits the app, by a table that remote configuration can have renewed.
/// Bundles stay in memory, and callers who want the same one share its download.
/// </summary>
public sealed class AudioLoaderImpl(IFileLoader fileLoader, AppSettings appSettings, PrjSettings prjSettings, IRemoteConfiguration remoteConfig)
    : IAudioLoader, IInitializable
{
    private const string ConfigVersionKey = "_AL_VERSION";
    private const string FileName = "versioncontrol.json";

    /// <summary>The same for all: a bundle's version is part of its path.</summary>
    private static readonly UInt128 Hash = new(0x0000000100000001, 0x0000000100000001);

    private static readonly AnalyticsKey RemoteVersionKey = new KwilAnalyticsKey("al", "configVersion").SetStore();

    private readonly ILog log = LogFactory.CreateFor<AudioLoaderImpl>();
    private readonly Dictionary<string, DownloadingProgress> downloads = [];
    private readonly AssetBundleCache loadedBundles = new();
    private AudioVersions_r1? audioVersions;
    private bool isFetching;

    /// <summary>There is a table.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The table is as new as remote configuration wants it.</summary>
    public bool IsUpdated { get; private set; }

    private string BasePath => string.Join('/', new[]
    {
        AppCommonConfig.AppFilesContainer, AppCommonConfig.BuildModeContainer, appSettings.appInfo.AppTag,
        prjSettings.ActivePlatformSettings.AppStore.ToString(), "audio/",
    }.Where(piece => piece != ""));

    public void Initialize()
    {
        if (IsInitialized) return;
        audioVersions = AudioVersionsEditor.Load(prjSettings).audioVersions;
        if (LocalPrefs.GetBy(ConfigVersionKey) is { } text && Parse(text) is { } stored && !stored.isEmpty() && (audioVersions == null || stored.VersionOfFile > audioVersions.VersionOfFile))
        {
            audioVersions = stored;
            log.Info("Loaded AL config file from prefs");
        }
        if (audioVersions == null)
        {
            log.Error("Audio versions not settings");
            return;
        }
        remoteConfig.Initialized += UpdateRemoteSettingsValue;
        UpdateRemoteSettingsValue();
        IsInitialized = true;
        log.Info("AudioLoader: Init: Current AL config file version: '{0}'", audioVersions.VersionOfFile);
    }

    public bool HasBundle(string bundleName) => GetBundleVersion(bundleName) >= 0;

    public DownloadingProgress? LoadAssetBundle(string bundleName, int attempts, float attemptsDelay)
    {
        if (string.IsNullOrEmpty(bundleName)) return Refuse("Bundle name is empty.");
        if (audioVersions == null) return Refuse("Can't init AL version file.");
        var version = GetBundleVersion(bundleName);
        if (version < 0) return Refuse($"No version for bundle '{bundleName}'");

        var bundle = new BundleVersion(bundleName, null, Hash.ToString("x32"), 0);
        if (loadedBundles.Get(bundleName) is { } loaded)
        {
            log.Info("AudioLoader: GetAssetBundle: Bundle is in RAM memory: '{0}'", bundleName);
            return new DownloadingProgress(bundle, loaded);
        }
        var path = $"{BasePath}{bundleName}_{version}";
        var request = fileLoader.CreateAssetBundleRequest(path, Hash, 0);
        // One that gave up while the network was away, or that somebody stopped, may be tried again; one that the store lacks may not.
        if (downloads.TryGetValue(request.Url, out var download) && (download.responseCode == 404 || !download.isDone && !download.IsStopped))
        {
            log.Info("AudioLoader: GetAssetBundle: Bundle is in loading process : '{0}'", bundleName);
            return download;
        }
        log.Info("AudioLoader: GetAssetBundle: Start loading bundle '{0}'", bundleName);
        download = new DownloadingProgress(request, bundle, () => fileLoader.CreateAssetBundleRequest(path, Hash, 0), attempts, attemptsDelay);
        download.OnComplited += done => loadedBundles.Add(done.name, done.result);
        return downloads[request.Url] = download;
    }

    private DownloadingProgress? Refuse(string reason)
    {
        log.Error("AudioLoader: GetAssetBundle(): Loading error!!! " + reason);
        return null;
    }

    /// <summary>The entry of the highest app version not above this one that names the bundle; -1 without one.</summary>
    private int GetBundleVersion(string bundleName)
    {
        if (!Version.TryParse(appSettings.appInfo.BundleVersion, out var app)) return -1;
        if (app.Revision >= 0) app = new Version(app.Major, app.Minor, app.Build);
        return (audioVersions?.VersionsInfo ?? [])
            .Select(info => (App: Version.TryParse(info.AppVersion, out var version) ? version : null, info.BundleVersions))
            .Where(info => info.App != null && info.App <= app && info.App > new Version(0, 0, 0))
            .OrderByDescending(info => info.App)
            .SelectMany(info => info.BundleVersions ?? [])
            .Where(b => b.Name == bundleName)
            .Select(b => b.Version)
            .FirstOrDefault(-1);
    }

    private void UpdateRemoteSettingsValue()
    {
        if (audioVersions!.VersionOfFile >= remoteConfig.GetInteger(RemoteVersionKey))
        {
            log.Info("AL used newest version of AL config file");
            IsUpdated = true;
        }
        else if (!isFetching)
        {
            log.Info("Detected new version of AL config file: Start loading...");
            isFetching = true;
            fileLoader.LoadTextBlob(BasePath + FileName, OnLoadedNewConfig);
        }
    }

    private void OnLoadedNewConfig(StorageResponse response)
    {
        isFetching = false;
        if (response.IsError)
        {
            log.Error("AudioLoader: OnLoadedNewConfig(): Load error! {0}\nUrl: '{1}'", response.ErrorMessage, response.Url);
            return;
        }
        var text = response.Content[Math.Max(0, response.Content.IndexOf('{'))..];
        if (Parse(text) is not { } table || table.isEmpty())
        {
            log.Error("AudioLoader: OnLoadedNewConfig(): Load error! no data! Check content !\nUrl: '{0}'", response.Url);
            return;
        }
        if (table.VersionOfFile < audioVersions!.VersionOfFile)
        {
            log.Error("AudioLoader: OnLoadedNewConfig(): Load error! File loaded but it has older version!\nUrl: '{0}'", response.Url);
            return;
        }
        audioVersions = table;
        LocalPrefs.SetBy(ConfigVersionKey, text);
        LocalPrefs.Save(true);
        log.Info("AudioLoader: OnLoadedNewConfig(): config was loaded and updated. Now version is: '{0}'", table.VersionOfFile);
        IsUpdated = true;
    }

    private AudioVersions_r1? Parse(string text)
    {
        try
        {
            return JsonRecords.Read<AudioVersions_r1>(text);
        }
        catch (Exception e)
        {
            log.Error(e, "A table of audio versions cannot be read: ");
            return null;
        }
    }
}
