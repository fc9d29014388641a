using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.StorageServices.Data;

namespace Vuro.ToolKit.Legacy.Shell;

/// <summary>Where the files of the shell lie on the object store.</summary>
public static class PathUtil
{
    private static string? basePath;

    static PathUtil() => StaticState.OnReset(static () => basePath = null);

    public static string BasePath => basePath ??= $"shell/{PrjSettings.instance.ActivePlatformSettings.AppStore}/{AppSettings.instance.appInfo.AppTag}/";

    /// <summary>None while no version of the app is known to fit.</summary>
    public static string? ApplicationPath =>
        RemoteSettingsManager.GetCompatibleAppVersionString is { Length: > 0 } version ? $"{BasePath}{version}/{AppCommonConfig.BuildModeContainer}/" : null;

    public static string? ConfigPath => ApplicationPath is { } folder ? folder + "config.json" : null;

    public static string? GetBundlePath(BundleInfo? bundle) =>
        string.IsNullOrEmpty(bundle?.Name) || ApplicationPath is not { } folder ? null : $"{folder}{bundle.Subpath}/{bundle.Name}";
}
