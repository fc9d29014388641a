using Newtonsoft.Json;
using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.StorageServices;
using Vuro.ToolKit.StorageServices.FileStorage;

namespace Vuro.ToolKit.Legacy.Shell;

/// <summary>Loads the list of bundles, keeps it for the next start, and asks again until it has one.</summary>
public static class ConfigManager
{
    private const string VersionKey = "SCM_APPVERSION", ConfigKey = "SCM_CONFIG";

    /// <summary>Seconds until the next attempt, without an answer and with a useless one.</summary>
    private const float AfterError = 2, AfterNonsense = 4;

    private static BundleVersions? _bundleVersions;

    public enum Status { none = 0, ready = 2, updating = 3 }

    static ConfigManager() => StaticState.OnReset(static () => (_bundleVersions, ConfigStatus, configAppVersion, OnUpdated) = (null, Status.none, "", null));

    public static event Action<BundleVersions>? OnUpdated;

    public static Status ConfigStatus { get; private set; }

    /// <summary>The version of the app that the list belongs to.</summary>
    public static string configAppVersion { get; private set; } = "";

    public static BundleVersions? bundleVersions
    {
        get
        {
            if (_bundleVersions == null) Init();
            return _bundleVersions;
        }
    }

    private static bool IsCurrent => _bundleVersions != null
        && configAppVersion == RemoteSettingsManager.GetCompatibleAppVersionString && _bundleVersions.VersionOfFile == RemoteSettingsManager.GetConfigVersion;

    /// <summary>Takes the list of the last run where it still fits.</summary>
    public static void Init()
    {
        if (ConfigStatus != Status.none || PathUtil.ConfigPath == null) return;
        ConfigStatus = Status.updating;
        var version = LocalPrefs.GetBy(VersionKey);
        if (version == RemoteSettingsManager.GetCompatibleAppVersionString && Read(LocalPrefs.GetBy(ConfigKey)) is { } known) Take(known, version);
        if (!IsCurrent) LoadConfigFile();
    }

    public static void Update()
    {
        Init();
        if (!IsCurrent && ConfigStatus != Status.updating) LoadConfigFile();
    }

    public static void LoadConfigFile()
    {
        if (PathUtil.ConfigPath is not { } path)
        {
            // Until a version of the app fits again.
            ConfigStatus = _bundleVersions == null ? Status.none : Status.ready;
            return;
        }
        ConfigStatus = Status.updating;
        FileLoader.GetTextBlob(answer =>
        {
            // Another version of the app may fit by now.
            if (path == PathUtil.ConfigPath) OnLoaded(answer);
            else LoadConfigFile();
        }, path);
    }

    private static void OnLoaded(StorageResponse answer)
    {
        if (answer.IsError || answer.Content == "")
        {
            Retry(AfterError);
            return;
        }
        // Some editors put a mark in front.
        var text = answer.Content.IndexOf('{') is >= 0 and var start ? answer.Content[start..] : "";
        if (Read(text) is not { } loaded)
        {
            Retry(AfterNonsense);
            return;
        }
        var version = RemoteSettingsManager.GetCompatibleAppVersionString;
        LocalPrefs.SetBy(VersionKey, version);
        LocalPrefs.SetBy(ConfigKey, text);
        LocalPrefs.Save();
        Take(loaded, version);
    }

    private static void Take(BundleVersions versions, string version)
    {
        (_bundleVersions, configAppVersion, ConfigStatus) = (versions, version, Status.ready);
        OnUpdated.Raise(versions);
    }

    private static void Retry(float seconds) => RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(seconds, LoadConfigFile));

    private static BundleVersions? Read(string? json)
    {
        try
        {
            var read = string.IsNullOrEmpty(json) ? null : JsonRecords.Read<BundleVersions>(json);
            return read?.VersionsInfo?.Contains(null) == true ? null : read;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
