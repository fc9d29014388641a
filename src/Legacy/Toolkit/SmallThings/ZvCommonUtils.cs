using Vuro.ToolKit.AppConfiguration.ApplicationVersionPlugin;
using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.Utilities.DeviceInfos;

namespace Vuro.ToolKit.Legacy;

/// <summary>Versions as codes, keys from types, and templates that an app may replace.</summary>
public static class ZvCommonUtils
{
    public static string appVersion => AppVersionPlugin.GetAppVersion();

    public static Version GetAppVersion(string configVersion) => AppVersions.GetAppVersion(configVersion);
    public static int GetAppBundleCode(Version version) => AppVersions.GetAppBundleCode(version);
    public static int GetAppBundleCode(string configVersion) => AppVersions.GetAppBundleCode(configVersion);
    public static int GetAssetBundleCode(Version version) => AppVersions.GetAssetBundleCode(version);
    public static int GetAssetBundleCode(string configVersion) => AppVersions.GetAssetBundleCode(configVersion);

    public static string GetObjectTypeForEnginePrefs(object obj) => AppCommonConfig.ToolKitEnginePrefsPrefix + obj.GetType().Name;
    public static string GetTypeForEnginePrefs<T>() => AppCommonConfig.ToolKitEnginePrefsPrefix + typeof(T).Name;

    /// <summary>The app's own template below "custom", else the usual one below "default".</summary>
    public static SceneObject? LoadCustomizeTemplate(string customizePath) =>
        Resources.Load<SceneObject>("custom/" + customizePath) ?? Resources.Load<SceneObject>("default/" + customizePath);

    public static bool IsAppInstalled(string? appId) => !string.IsNullOrEmpty(appId) && SystemUtilitiesProxy.AppIsInstalled(appId);
}
