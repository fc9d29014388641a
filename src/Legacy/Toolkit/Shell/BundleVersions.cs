using System.Globalization;
using System.Text.RegularExpressions;
using Vuro.ToolKit.StorageServices.Data;

namespace Vuro.ToolKit.Legacy.Shell;

/// <summary>Which bundles belong to a version of the app, in which versions: the file "config.json".</summary>
public sealed partial class BundleVersions
{
    private const uint LeastCrc = 100000000;

    public int VersionOfFile;
    public BundleVersion[]? VersionsInfo;

    public static bool isEmpty(BundleVersions? versions) => versions?.VersionsInfo == null;

    /// <summary>The entry that is equal in all that it says; a name alone is not.</summary>
    public BundleVersion? Find(BundleInfo? bundleInfo) =>
        string.IsNullOrEmpty(bundleInfo?.Name) ? null : VersionsInfo?.FirstOrDefault(v => v.Equals(bundleInfo));

    public bool Contain(BundleInfo bundleInfo) => VersionsInfo?.Any(v => v.Equals(bundleInfo)) == true;

    public void AddOrUpdate(BundleVersion bundle, bool rewriteSubpath, bool rewriteCRC, bool rewriteHash)
    {
        if (VersionsInfo?.FirstOrDefault(v => v.Name == bundle.Name) is not { } known)
        {
            VersionsInfo = [.. VersionsInfo ?? [], bundle];
            return;
        }
        if (rewriteSubpath) known.Subpath = bundle.Subpath;
        if (rewriteCRC) known.CRC = bundle.CRC;
        if (rewriteHash) known.Hash = bundle.Hash;
    }

    /// <summary>The first mistake in the list; empty when there is none.</summary>
    public string ErrorCheck()
    {
        var all = VersionsInfo ?? [];
        if (all.Length == 0) return "Empty.";
        return all.Select(NameError).FirstOrDefault(IsError)
            ?? all.Select(SubpathError).FirstOrDefault(IsError)
            ?? (FirstCopy(all, static v => v) is { } twin ? $"Bundle {twin.Name} has copy!" : null)
            ?? all.Select(HashError).FirstOrDefault(IsError)
            ?? (FirstCopy(all, static v => v.Hash) is { } hash ? $"Hash '{hash.Hash}' has copy!" : null)
            ?? all.Select(CrcError).FirstOrDefault(IsError)
            ?? (FirstCopy(all, static v => v.CRC) is { } crc ? string.Create(CultureInfo.InvariantCulture, $"CRC '{crc.CRC}' has copy!") : null)
            ?? "";

        static bool IsError(string? error) => error != null;
    }

    private static string? NameError(BundleVersion bundle) =>
        bundle.Name == "" ? "Empty bundle name!"
        : !Words().IsMatch(bundle.Name) ? $"\"{bundle.Name}\" Name must contain only letters, numbers and '_'" : null;

    private static string? SubpathError(BundleVersion bundle) =>
        bundle.Subpath == "" ? $"Empty bundle subpath! \"{bundle.Name}\""
        : !Folders().IsMatch(bundle.Subpath) ? $"\"{bundle.Subpath}\" Subpath must contain only letters, numbers and '_' '/' "
        : bundle.Subpath[0] == '/' || bundle.Subpath[^1] == '/' ? $"\"{bundle.Subpath}\" Subpath must not contain '/' at start or end." : null;

    private static string? HashError(BundleVersion bundle) =>
        bundle.Hash == "" ? "Empty hash field!"
        : bundle.Hash.Length != 32 ? $"Hash \"{bundle.Hash}\" length must be 32 symbols!"
        : !Digits().IsMatch(bundle.Hash) ? $"Hash \"{bundle.Hash}\" must contain only a-z and 0-9!" : null;

    private static string? CrcError(BundleVersion bundle) =>
        bundle.CRC == 0 ? "Empty CRC field!"
        : bundle.CRC <= LeastCrc ? string.Create(CultureInfo.InvariantCulture, $"CRC '{bundle.CRC}' is not correct!") : null;

    private static BundleVersion? FirstCopy<T>(BundleVersion[] all, Func<BundleVersion, T> part) =>
        all.GroupBy(part).FirstOrDefault(static g => g.Count() > 1)?.First();

    [GeneratedRegex(@"^[a-zA-Z0-9_]+\z")]
    private static partial Regex Words();

    [GeneratedRegex(@"^[a-zA-Z0-9_/]+\z")]
    private static partial Regex Folders();

    [GeneratedRegex(@"^[a-z0-9]+\z")]
    private static partial Regex Digits();
}
