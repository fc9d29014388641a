using System.Globalization;
using System.Text.RegularExpressions;
using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Vuro.ToolKit.AppConfiguration.Settings;

/// <summary>Version texts as versions of four numbers, and as the codes that stores and bundles go by.</summary>
public static class AppVersions
{
    private static readonly Version Fallback = new(1, 0, 0, 1);

    /// <summary>Numbers that are too big for their place add one to the place before, and become 0.</summary>
    public static Version GetAppVersion(string configVersion)
    {
        if (!Regex.IsMatch(configVersion, AppCommonConfig.BundleVersionPattern)) return Fallback;
        var parts = configVersion.Split('.');
        var numbers = parts.Select(p => int.TryParse(p, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1).ToArray();
        if (numbers.Length is < 2 or > 4 || numbers.Contains(-1))
        {
            EngineLog.Message("ZvCommonUtils: GetAppVersion: version parsing error!");
            return Fallback;
        }
        var major = Math.Max(numbers[0], 1);
        var minor = numbers[1];
        var build = numbers.ElementAtOrDefault(2);
        var revision = Math.Max(numbers.ElementAtOrDefault(3), 1);
        Carry(ref revision, 1000, ref build);
        Carry(ref build, 100, ref minor);
        Carry(ref minor, 10, ref major);
        return new Version(major, minor, build, revision);
    }

    public static int GetAppBundleCode(Version version) =>
        version.Major * 1000000 + version.Minor * 100000 + version.Build * 1000 + version.Revision;

    public static int GetAppBundleCode(string configVersion) => GetAppBundleCode(GetAppVersion(configVersion));

    public static int GetAssetBundleCode(Version version) => version.Major * 1000 + version.Minor * 100 + version.Build;

    /// <summary>Has rules of its own for big numbers, which published bundles go by.</summary>
    public static int GetAssetBundleCode(string configVersion)
    {
        var parts = configVersion.Split('.');
        if (parts.Length is not (3 or 4) || !Read(parts[0], out var major) || !Read(parts[1], out var minor) || !Read(parts[2], out var build)) return 1000;
        if (build >= 100) minor++;
        return (minor >= 10 ? major + 1 : major) * 1000 + (minor < 10 ? minor * 100 : 0) + (build < 100 ? build : 0);

        static bool Read(string part, out int number)
        {
            var isNumber = int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out number) && number != int.MinValue;
            number = isNumber ? Math.Abs(number) : 0;
            return isNumber;
        }
    }

    private static void Carry(ref int part, int limit, ref int next)
    {
        if (part < limit) return;
        part = 0;
        next++;
    }
}
