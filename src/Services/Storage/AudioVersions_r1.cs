using System.Text.RegularExpressions;
using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.StorageServices.FileStorage.Audio.Data;

/// <summary>Which version of each audio bundle suits which version of the app.</summary>
public sealed class AudioVersions_r1
{
    /// <summary>The table's own version; of two tables the higher one holds.</summary>
    public int VersionOfFile;

    public AppBundleVersion[]? VersionsInfo;

    public struct AppBundleVersion
    {
        /// <summary>Two to four numbers with dots between.</summary>
        public string? AppVersion;

        public BundleVersions[]? BundleVersions;
    }

    public struct BundleVersions
    {
        public string? Name;
        public int Version;
    }

    public bool isEmpty() => VersionsInfo is not { Length: > 0 };

    /// <summary>For authors of tables: the first mistake, or an empty text.</summary>
    public string ErrorCheck()
    {
        if (CheckAppVersions() is { } mistake) return mistake;
        if (VersionsInfo is not { Length: > 0 }) return "Empty version info!!!";
        foreach (var version in VersionsInfo)
            if (version.BundleVersions is not { Length: > 0 })
                return "Empty bundle version information for version: " + version.AppVersion;
        return VersionsInfo.Select(v => CheckBundleNames([.. v.BundleVersions!.Select(b => b.Name)])).FirstOrDefault(e => e != null) ?? "";
    }

    private string? CheckAppVersions()
    {
        var texts = (VersionsInfo ?? []).Select(v => v.AppVersion).ToList();
        foreach (var text in texts)
        {
            if (string.IsNullOrEmpty(text)) return "Empty version field!";
            if (!Version.TryParse(text, out var version) || version < new Version(1, 0)) return $"Version '{text}' is not correct!";
        }
        return texts.Where((text, i) => texts.IndexOf(text, i + 1) > 0).FirstOrDefault() is { } copy ? $"Version '{copy}' has copy!" : null;
    }

    private static string? CheckBundleNames(List<string?> names)
    {
        for (var i = 0; i < names.Count; i++)
        {
            if (names[i] is not { Length: > 0 } name) return "Empty bundle name!";
            if (!Regex.IsMatch(name, "^[a-zA-Z0-9_]+$")) return "'str' Name must contain only letters, numbers and '_'";
            if (names.IndexOf(name, i + 1) > 0) return $"Bundle with name '{name}' has copy!";
        }
        return null;
    }
}

/// <summary>The table of audio bundles that comes with the app.</summary>
public sealed class AudioVersionsEditor : SettingsAsset
{
    public AudioVersions_r1? audioVersions;

    public static AudioVersionsEditor Load(AppConfiguration.PrjSettings settings) =>
        ConfigAssetCreator.CreateFromResources<AudioVersionsEditor>("Settings/", settings.GetAssetNameToActivePlatform("AudioBundleSettings"));
}
