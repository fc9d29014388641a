using Vuro.ToolKit.AppConfiguration.ApplicationVersionPlugin;

namespace Vuro.ToolKit.CrossPromotion.Data;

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
