namespace Vuro.ToolKit.Utilities.DeviceInfos;

/// <summary>The program's questions about the device.</summary>
public static class SystemUtilitiesProxy
{
    /// <summary>The smallest screen of a tablet, in inches.</summary>
    private const float TabletSize = 6.8f;

    public static float Dpi => Host.Device.DotsPerInch < 1 ? 160 : Host.Device.DotsPerInch;

    /// <summary>The screen's diagonal in inches.</summary>
    public static float ScreenSize => MathF.Sqrt(Screen.Width * Screen.Width + Screen.Height * Screen.Height) / Dpi;

    public static bool IsTablet => Host.Device.IsHandheld && ScreenSize >= TabletSize;
    public static bool IsTV => Host.Device.IsTelevision;

    /// <summary>In bytes, where the program keeps its data.</summary>
    public static long FreeDiskSpace => new DriveInfo(DataFolder.Path).AvailableFreeSpace;

    public static bool AppIsInstalled(string urlApp) => Host.Device.InstalledApps.Contains(urlApp);

    /// <summary>Puts another app in front; one that is missing is only logged.</summary>
    public static void OpenApp(string urlApp)
    {
        if (AppIsInstalled(urlApp)) Host.OpenAddress($"android-app://{urlApp}");
        else EngineLog.Message("SysUtilsProxy: OpenApp: can not open app: " + urlApp);
    }

    /// <summary>
    /// The tag of the first of the user's languages that is among the given ones, in whatever country, or else of the very first;
    /// null when the device has none. Chinese comes with its script, by which the given ones are told apart, too.
    /// </summary>
    public static string? GetNativePreferredAppLanguage(string[] languageTags)
    {
        var offered = languageTags.Select(Family).ToHashSet();
        var own = Host.Device.Cultures.Where(c => c.Name != "").ToList();
        if ((own.Find(c => offered.Contains(Family(c.Name))) ?? own.FirstOrDefault()) is not { } best) return null;
        return best.Name.StartsWith("zh") ? $"{Family(best.Name)}-{(best.IsNeutralCulture ? "CN" : best.Name[^2..])}" : best.Name;
    }

    /// <summary>Chooses among supported languages, the first of which serves whenever nothing fits.</summary>
    public static string ApplyLanguageFallbackLogic(string? chosenLanguage, IReadOnlyList<string> supportedLanguages)
    {
        if (string.IsNullOrEmpty(chosenLanguage)) return supportedLanguages[0];
        if (supportedLanguages.Contains(chosenLanguage)) return chosenLanguage;
        return chosenLanguage.Split('-') switch
        {
            ["zh", "Hans", _] => "zh-CN",
            ["zh", "Hant", _] => "zh-TW",
            ["zh", ..] => supportedLanguages[0],
            [var language, ..] => supportedLanguages.FirstOrDefault(s => s == language)
                ?? supportedLanguages.Where(s => s.StartsWith(language, StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal).FirstOrDefault()
                ?? supportedLanguages[0],
            _ => supportedLanguages[0],
        };
    }

    private static string Family(string tag) => tag.Split('-')[0] switch
    {
        "zh" => PreferredLanguages.IsTraditionalChinese(tag) ? "zh-Hant" : "zh-Hans",
        var language => language,
    };
}
