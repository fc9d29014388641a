namespace Vuro.ToolKit.PackagesVersionsCollector;

/// <summary>What this build is made of; each list is read once.</summary>
public static class VersionCollector
{
    private static readonly ILog Logger = LogFactory.Create(typeof(VersionCollector));
    private static PackagesVersionsFile? packages, libraries;

    static VersionCollector() => StaticState.OnReset(static () => packages = libraries = null);

    public static IReadOnlyList<PackageVersion> PackagesVersions => (packages ??= new("Packages/PackagesVersions")).PackageVersions;

    public static IReadOnlyList<PackageVersion> LibraryVersions => (libraries ??= new("Packages/LibraryVersions")).PackageVersions;

    /// <summary>Writes both lists into the log.</summary>
    public static void PrintPackagesVersions()
    {
        Logger.Debug($"Engine packages:{Environment.NewLine}{string.Join(Environment.NewLine, PackagesVersions)}");
        Logger.Debug($"Library packages:{Environment.NewLine}{string.Join(Environment.NewLine, LibraryVersions)}");
    }
}
