namespace Vuro.ToolKit.Analytics.Common;

/// <summary>Reports that only developers read. In a family's game they are not written: how a child plays is nobody's business.</summary>
internal sealed class DebugFile(string name)
{
    private readonly LineFile file = new(name);

    public void Add(string line)
    {
        if (Host.IsDebugBuild) file.Add(line);
    }
}
