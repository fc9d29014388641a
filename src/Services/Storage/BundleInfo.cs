using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.StorageServices.Data;

/// <summary>Which bundle: its name, and the folder in which it lies.</summary>
public record BundleInfo
{
    [Stored] private string name = "";
    [Stored] private string subpath = "";

    public BundleInfo() { }

    public BundleInfo(string? name, string? subpath) => (Name, Subpath) = (name, subpath);

    [AllowNull] public string Name { get => name; set => name = value ?? ""; }
    [AllowNull] public string Subpath { get => subpath; set => subpath = value ?? ""; }

    public string ToDebugStr(bool addFieldNames) => addFieldNames ? $"Name: \"{Name}\" Subpath: \"{Subpath}\"" : $"{Name} {Subpath}";
}
