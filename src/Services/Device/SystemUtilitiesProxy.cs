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

    public static bool AppIsInstalled(string urlApp) => Host.Device.InstalledApps.Contains(urlApp);

    /// <summary>Puts another app in front; one that is missing is only logged.</summary>
    public static void OpenApp(string urlApp)
    {
        if (AppIsInstalled(urlApp)) Host.OpenAddress($"android-app://{urlApp}");
        else EngineLog.Message("SysUtilsProxy: OpenApp: can not open app: " + urlApp);
    }

    /// <summary>The tag of the language and country that the device is set to; null when it has none.</summary>
    public static string? GetNativePreferredAppLanguage() => Host.Device.Culture.Name is { Length: > 0 } name ? name : null;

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
}
