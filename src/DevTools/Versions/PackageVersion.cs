namespace Vuro.ToolKit.PackagesVersionsCollector;

public sealed class PackageVersion
{
    public string Name = "";
    public string Version = "";

    public override string ToString() => $"{Name} : {Version}";
}
