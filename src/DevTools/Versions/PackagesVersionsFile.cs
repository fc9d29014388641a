namespace Vuro.ToolKit.PackagesVersionsCollector;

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
