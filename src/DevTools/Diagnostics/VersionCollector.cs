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

/// <summary>Writes the versions into the log of a build for children; to be bound where that is wanted.</summary>
public sealed class VersionCollectorRuntimeLog : IInitializable
{
    public void Initialize()
    {
        if (!Host.IsDebugBuild) VersionCollector.PrintPackagesVersions();
    }
}

/// <summary>A list that the build writes into the resources. One that cannot be read is reported and empty.</summary>
public sealed class PackagesVersionsFile
{
    private static readonly ILog Logger = LogFactory.CreateFor<PackagesVersionsFile>();

    public PackageVersion[] PackageVersions = [];

    public PackagesVersionsFile() { }

    public PackagesVersionsFile(string? path)
    {
        try
        {
            if (string.IsNullOrEmpty(path)) Logger.Error(" loading error! Path is empty or null");
            else if (TextAt(path) is not { } text) Logger.Error(" loading error! Can not find file at path: " + path);
            else if (text == "") Logger.Error(" loading error! Can not read file (or it is empty) at path: " + path);
            else if (JsonRecords.Read<PackagesVersionsFile>(text) is not { } read) Logger.Error(" loading error! Can not deserialize file at path: " + path);
            else PackageVersions = read.PackageVersions;
        }
        catch (Exception e)
        {
            Logger.Error(e.Message);
        }
    }

    private static string? TextAt(string path) =>
        Resources.Load<TextAsset>(path)?.Text ?? (File.Exists(path) ? File.ReadAllText(path) : null);
}

public sealed class PackageVersion
{
    public string Name = "";
    public string Version = "";

    public override string ToString() => $"{Name} : {Version}";
}
