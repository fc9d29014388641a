namespace Vuro.ToolKit.StorageServices.Ovh;

/// <summary>Under which name and version a downloaded bundle is kept on the disk.</summary>
public readonly record struct CachedAssetBundle(string Name, UInt128 Hash)
{
    public override string ToString() => $"{Name} {Hash:x32}";
}
