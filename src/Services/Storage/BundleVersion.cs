using System.Diagnostics.CodeAnalysis;
using System.Globalization;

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

/// <summary>One version of a bundle. It equals only another with the same name, folder, hash and checksum.</summary>
public sealed record BundleVersion : BundleInfo
{
    [Stored] private string hash = "";
    [Stored] private uint crc;

    public BundleVersion() { }

    public BundleVersion(string? name, string? subpath, string? hash, uint crc) : base(name, subpath) => (Hash, CRC) = (hash, crc);

    /// <summary>128 bits as 32 hexadecimal digits, or empty.</summary>
    [AllowNull] public string Hash { get => hash; set => hash = value ?? ""; }

    /// <summary>The file's checksum; 0 for none.</summary>
    public uint CRC { get => crc; set => crc = value; }

    /// <summary>0 for a hash that is empty or no number.</summary>
    public UInt128 GetHash128() => UInt128.TryParse(Hash, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public string ToDebugStr() => $"\"{Name}\" \"{Subpath}\" \"{Hash}\" \"{CRC}\"";
}
