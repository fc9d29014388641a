namespace Vuro.ToolKit.PackagesVersionsCollector;

/// <summary>Writes the versions into the log of a build for children; to be bound where that is wanted.</summary>
public sealed class VersionCollectorRuntimeLog : IInitializable
{
    public void Initialize()
    {
        if (!Host.IsDebugBuild) VersionCollector.PrintPackagesVersions();
    }
}
