using System.Globalization;

namespace Vuro.ToolKit.CrossPromotion.Utils;

/// <summary>
/// Takes the names of bundles apart, "google-prefab-zoo-ico-1005-2-en.bundle3d": store, app tag, type, code and language.
/// The code is a version with or without a revision.
/// </summary>
public static class StringUtils
{
    public const string TemplateBundlePrefix = "prefab-";
    public const string BundleExtension = ".bundle3d";
    public const string Icon = "ico", Banner = "banner";

    /// <summary>Letters, digits, "-", "_" and single dots: what may stand in addresses and names of folders.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrEmpty(name) && name.All(static c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_' or '.') && !name.Contains("..");

    public static string GetAppTag(string? name) => Cut(name) is var (start, end, _) ? name![start..end] : "";

    /// <summary>"zoo-ico".</summary>
    public static string GetAppTagAndBundleType(string? name) => Cut(name) is var (start, _, typeEnd) ? name![start..typeEnd] : "";

    /// <summary>The name with "#" in place of the app tag.</summary>
    public static string GetBundleNameWithoutAppTag(string name) =>
        Cut(name) is var (start, end, _) ? $"{name[..start]}#{name[end..]}" : "";

    public static string GetAnalyticsBundleName(string? name) => Cut(name) is var (start, _, _) ? name![start..] : "";

    /// <summary>The code: "1005-2".</summary>
    public static string GetBundleVersion(string name) =>
        Cut(name) is var (_, _, typeEnd) && name.LastIndexOf('-') is var end && end > typeEnd ? name[(typeEnd + 1)..end] : "";

    /// <summary>-1 for a code without a revision, 0 for one that is no number.</summary>
    public static int GetBundleRevisionFromBundleCode(string code) =>
        code.Split('-', StringSplitOptions.RemoveEmptyEntries) is [_, var revision, ..]
            ? int.TryParse(revision, CultureInfo.InvariantCulture, out var number) ? number : 0
            : -1;

    public static int GetBundleRevisionFromBundleName(string name) => GetBundleRevisionFromBundleCode(GetBundleVersion(name));

    public static QuentaAppUILang GetLangFromBundleName(string name)
    {
        var end = name.IndexOf(BundleExtension, StringComparison.Ordinal) is var extension and >= 0 ? extension : name.Length;
        var start = name.LastIndexOf('-');
        return start < 0 ? QuentaAppUILang.none : Enum.Parse<QuentaAppUILang>(name.AsSpan(start + 1, end - start - 1), ignoreCase: true);
    }

    public static string GetTemplateObjName(string appTag, QuentaAppUILang lang, string bundleType) => $"{appTag}-{bundleType}-{Lower(lang)}";
    public static string GetIconObjName(string appTag, QuentaAppUILang lang) => GetTemplateObjName(appTag, lang, Icon);
    public static string GetBannerObjName(string appTag, QuentaAppUILang lang) => GetTemplateObjName(appTag, lang, Banner);

    public static string GetBundleLoaderSceneObjectName(string bundleName) =>
        GetBundleLoaderSceneObjectName(GetAppTagAndBundleType(bundleName), GetLangFromBundleName(bundleName));

    /// <param name="bundleAppAndType">"zoo-ico".</param>
    public static string GetBundleLoaderSceneObjectName(string bundleAppAndType, QuentaAppUILang lang) => $"cp_loader_{bundleAppAndType}-{Lower(lang)}";

    private static string Lower(QuentaAppUILang lang) => lang.ToString().ToLowerInvariant();

    /// <summary>Where the app tag begins and ends and where the type ends; without a type all lies in the tag. Null for an empty name.</summary>
    private static (int Start, int TagEnd, int TypeEnd)? Cut(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        var start = name.IndexOf(TemplateBundlePrefix, StringComparison.Ordinal) is var prefix and >= 0 ? prefix + TemplateBundlePrefix.Length : 0;
        foreach (var type in (ReadOnlySpan<string>)[Icon, Banner])
        {
            // A tag may have these letters within: "unicorn".
            var at = name.IndexOf($"-{type}-", start, StringComparison.Ordinal);
            if (at >= 0) return (start, at, at + 1 + type.Length);
        }
        return (start, name.Length, name.Length);
    }
}

/// <summary>The kinds of bundles that this program can show: 1 is a plain one, 2 may have its background animation as a scenario.</summary>
public static class PromoBundleRevisions
{
    private const int ScenarioVersion = 1;

    /// <summary>By revision; none for a kind without scenarios.</summary>
    private static readonly Dictionary<int, int[]?> SupportedScenarioVersions = new() { [1] = null, [2] = [1] };

    public static bool IsRevisionSupported(int bundleRevision) =>
        SupportedScenarioVersions.TryGetValue(bundleRevision, out var scenarios) && scenarios?.Contains(ScenarioVersion) != false;

    public static bool DoesRevisionSupportScenario(int bundleRevision) =>
        SupportedScenarioVersions.GetValueOrDefault(bundleRevision)?.Contains(ScenarioVersion) == true;
}
