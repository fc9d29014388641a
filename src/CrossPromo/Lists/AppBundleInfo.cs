using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.ApplicationVersionPlugin;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>An app in the catalogue. Decides once for each list of the maker's apps whether this program can show it at all.</summary>
public sealed class AppBundleInfo
{
    private static readonly ILog Logger = LogFactory.CreateFor<AppBundleInfo>(LogConstants.CrossPromoStateLog);

    [Stored] private string appTag = "";
    [Stored] private AppBundleVersionInfo[] versions = [];
    private AppBundleVersionInfo? activeVersion;
    private object? judgedBy;
    private bool isValid;

    public string AppTag => appTag;

    public bool ItemIsValid
    {
        get
        {
            var edition = AppsIdentifiersController.instance.Edition;
            if (judgedBy != edition) (judgedBy, isValid) = (edition, VerifyInputData());
            return isValid;
        }
    }

    /// <summary>Asks the device each time.</summary>
    public bool IsInstalled => AppsIdentifiersController.instance.IsInstalled(appTag, forceCheck: true);

    /// <summary>The newest that is not newer than this program.</summary>
    private AppBundleVersionInfo ActiveVersion => activeVersion ??=
        versions.Where(static v => v != null)
            .Select(v => (Info: v, Version: BuildVersion.Parse(v.appVersion, appTag)))
            .Where(static v => v.Version != null && v.Version <= BuildVersion.Current)
            .OrderByDescending(static v => v.Version).Select(static v => v.Info).FirstOrDefault() ?? new AppBundleVersionInfo();

    public bool IsLanguageAvailable(QuentaAppUILang language) => ActiveVersion.languages.Contains(language);

    public string GetIconAssetBundleName(QuentaAppUILang language) => GetAssetBundleName(StringUtils.Icon, ActiveVersion.icoBundleCode, language);

    public string GetBannerAssetBundleName(QuentaAppUILang language) => GetAssetBundleName(StringUtils.Banner, ActiveVersion.bannerBundleCode, language);

    private string GetAssetBundleName(string bundleType, string bundleCode, QuentaAppUILang language) =>
        $"{BundlesConfig.StoreName}-{StringUtils.TemplateBundlePrefix}{appTag}-{bundleType}-{bundleCode}-{language}".ToLowerInvariant();

    private bool VerifyInputData()
    {
        // Both become parts of addresses and of names of folders.
        if (ActiveVersion.languages.Length == 0 || !StringUtils.IsPlainName(appTag)
            || !StringUtils.IsPlainName(ActiveVersion.icoBundleCode) || !StringUtils.IsPlainName(ActiveVersion.bannerBundleCode))
            return Refuse("Check 'bundles' list in config file - this entry is unusable: appTag = {0}");
        if (!AppsIdentifiersController.instance.TryGetAppInfoByTag(appTag, out var app))
            return Refuse("appsidentifiersstate config does not contain this entry: appTag = {0}");
        var thisAppTag = AppSettings.instance.appInfo.AppTag;
        if (app.Aliases.Contains(thisAppTag) || app.CurrentTag == thisAppTag) return false;
        if (!app.HasCurrentPlatformEntry)
            return Refuse("Remove this app's entry from 'bundles' list in config file - it does not support current platform: appTag = {0}");
        return PromoBundleRevisions.IsRevisionSupported(StringUtils.GetBundleRevisionFromBundleCode(ActiveVersion.icoBundleCode))
            || Refuse("Icon bundle revision is not supported by this version of app: appTag = {0}");
    }

    private bool Refuse(string reason)
    {
        Logger.Error(reason, appTag);
        return false;
    }
}

/// <summary>What is there to show of an app, for programs from a version on.</summary>
public sealed class AppBundleVersionInfo
{
    /// <summary>The oldest version of this program that it is for, "1.2.3".</summary>
    public string appVersion = "";

    public string icoBundleCode = "", bannerBundleCode = "";
    public QuentaAppUILang[] languages = [];
}

/// <summary>The versions by which the catalogue chooses.</summary>
internal static class BuildVersion
{
    private static readonly ILog Logger = LogFactory.CreateFor<AppBundleInfo>(LogConstants.CrossPromoStateLog);
    private static Version? current;

    static BuildVersion() => StaticState.OnReset(static () => current = null);

    /// <summary>The running program's; 0.0.0 when that cannot be read.</summary>
    public static Version Current => current ??= Read(AppVersionPlugin.GetAppVersion());

    /// <summary>Catalogue entries must name three numbers: a missing one would be lower than any other.</summary>
    public static Version? Parse(string text, string appTag)
    {
        if (!Version.TryParse(text, out var version))
        {
            Logger.Error("crosspromobundles: appVersion {0} for {1} could not be parsed", text, appTag);
            return null;
        }
        if (version.Build >= 0) return version;
        if (Host.IsDebugBuild)
            Logger.Error("crosspromobundles: appVersion {0}  for {1} contains less than 3 numbers. Must be: Major.Minor.Patch", text, appTag);
        return null;
    }

    private static Version Read(string text)
    {
        var numbers = text.Split('.');
        if (numbers.Length >= 2 && numbers.All(n => n.All(char.IsAsciiDigit)) && Version.TryParse(string.Join('.', numbers.Take(3)), out var version))
            return version;
        Logger.Error("AppVersionPlugin.GetAppVersion() ({0}) cannot be parsed", text);
        return new Version(0, 0, 0);
    }
}
