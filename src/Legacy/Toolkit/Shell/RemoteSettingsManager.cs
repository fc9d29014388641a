using System.Globalization;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Legacy.Shell;

/// <summary>Knows which list of bundles goes with this version of the app: "1.0.0 3;1.2.0 5" in the remote values.</summary>
public static class RemoteSettingsManager
{
    public const string SETTINGS_KEY = "SHELLCONFIG";

    private static readonly AnalyticsKey Key = new LegacyAnalyticsKey(SETTINGS_KEY);

    public readonly record struct ConfigVersion(Version? appVersion, int configVersion);

    static RemoteSettingsManager() => StaticState.OnReset(static () => (laseConfigVersionsString, compatibleVersion) = ("", default));

    /// <summary>The remote text that was applied last.</summary>
    public static string laseConfigVersionsString { get; private set; } = "";

    public static ConfigVersion compatibleVersion { get; private set; }

    public static Version? GetCompatibleAppVersion => compatibleVersion.appVersion;

    /// <summary>Its first three numbers; empty while there is none.</summary>
    public static string GetCompatibleAppVersionString =>
        compatibleVersion.appVersion is { } version ? $"{version.Major}.{version.Minor}.{Math.Max(version.Build, 0)}" : "";

    public static int GetConfigVersion => compatibleVersion.configVersion;
    public static int GetCompatibleConfigVersion => compatibleVersion.configVersion;

    public static void Init()
    {
        if (LocalPrefs.GetBy(SETTINGS_KEY) is { } stored) Apply(stored);
        RemoteConfig.Initialized += UpdateInfo;
        UpdateInfo();
    }

    /// <summary>Looks whether the remote text has changed.</summary>
    public static void UpdateInfo()
    {
        var text = RemoteConfig.GetString(Key);
        if (text != "" && text != laseConfigVersionsString) Apply(text);
    }

    private static void Apply(string text)
    {
        var entries = text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Read).OfType<ConfigVersion>().ToList();
        if (entries.Count == 0 || !Version.TryParse(Host.Version, out var own)) return;
        // They ascend: the first one that is too new ends the search.
        var chosen = entries.TakeWhile(e => e.appVersion <= own).LastOrDefault();
        if (chosen == compatibleVersion) return;
        (compatibleVersion, laseConfigVersionsString) = (chosen, text);
        LocalPrefs.SetBy(SETTINGS_KEY, text);
        LocalPrefs.Save();
        ConfigManager.Update();
    }

    private static ConfigVersion? Read(string entry) =>
        entry.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var app, var config] && Version.TryParse(app, out var version)
        && int.TryParse(config, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? new ConfigVersion(version, number) : null;
}
