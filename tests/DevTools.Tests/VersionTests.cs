using Vuro.ToolKit.PackagesVersionsCollector;

namespace Vuro.ToolKit.DevTools.Tests;

public class VersionTests : EngineTest
{
    [Fact]
    public void Versions_are_read_once_and_may_be_missing()
    {
        using var content = new TemporaryFolder();
        ContentFolder.Path = content.Path;
        content.Write("Resources/Packages/LibraryVersions.json", """{"PackageVersions":[{"Name":"Autofac","Version":"9.3.3"}]}""");
        Assert.Empty(VersionCollector.PackagesVersions);
        VersionCollector.PrintPackagesVersions();
        Assert.Equal([" loading error! Can not find file at path: Packages/PackagesVersions", $"Engine packages:{Environment.NewLine}",
            $"Library packages:{Environment.NewLine}Autofac : 9.3.3"], Logged.Select(l => l.Text));
    }
}
