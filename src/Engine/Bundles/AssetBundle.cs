using System.IO.Compression;
using System.IO.Hashing;

namespace Vuro.Engine;

/// <summary>
/// Assets that come in one piece from outside the program: a zip archive, or a folder, of the same kinds of files as the
/// resources. Bundles hold data only, and what is damaged in one counts as missing.
/// </summary>
public sealed class AssetBundle : EngineObject
{
    private const long LargestFile = 256L << 20;

    private static readonly List<AssetBundle> Loaded = [];

    private readonly Dictionary<string, Func<byte[]>> files = new(StringComparer.Ordinal);
    private readonly Dictionary<(string, Type), EngineObject?> assets = [];
    private ZipArchive? archive;

    static AssetBundle() => StaticState.OnReset(static () => { while (Loaded.Count > 0) Loaded[0].Unload(); });

    private AssetBundle(string name) => Name = name;

    /// <summary>All bundles in memory, in the order in which they were loaded.</summary>
    public static IReadOnlyList<AssetBundle> All => Loaded;

    /// <summary>Opens an archive or a folder under its own name; null when there is none or it is no bundle.</summary>
    public static AssetBundle? FromFile(string path)
    {
        var name = Path.GetFileName(path);
        if (File.Exists(path)) return Read(name, new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete))?.EnterList();
        if (!Directory.Exists(path)) return null;
        var bundle = new AssetBundle(name);
        foreach (var file in Directory.EnumerateFiles(path).Order(StringComparer.Ordinal))
            bundle.files[Path.GetFileName(file)] = () => File.ReadAllBytes(file);
        return bundle.EnterList();
    }

    /// <param name="name">The asset's file name without extension.</param>
    public bool Contains(string name) => FileOf(name).Any();

    /// <summary>The asset of that name and type, loaded once; null when there is none.</summary>
    public T? Load<T>(string name) where T : EngineObject
    {
        if (assets.TryGetValue((name, typeof(T)), out var known) && known is not { IsAlive: false }) return (T?)known;
        T? asset = null;
        foreach (var file in FileOf(name))
        {
            try
            {
                asset = Resources.Decode(files[file](), file, typeof(T)) as T;
            }
            catch (Exception e) when (e is IOException or InvalidDataException)
            {
                EngineLog.Error($"'{file}' in the bundle '{Name}' cannot be read: {e.Message}");
            }
            if (asset != null) break;
        }
        assets[(name, typeof(T))] = asset;
        return asset;
    }

    /// <summary>Destroys the bundle and everything that was loaded from it.</summary>
    public void Unload()
    {
        foreach (var asset in assets.Values) Destroy(asset);
        Loaded.Remove(this);
        archive?.Dispose();
        Destroy(this);
    }

    private IEnumerable<string> FileOf(string name) =>
        IsAlive ? files.Keys.Where(f => f.StartsWith(name, StringComparison.Ordinal) && f.Length > name.Length && f[name.Length] == '.') : [];

    /// <summary>Opens an archive on any thread; only <see cref="EnterList"/> makes it one of the loaded ones.</summary>
    internal static AssetBundle? Read(string name, Stream content)
    {
        var bundle = new AssetBundle(name);
        try
        {
            bundle.archive = new ZipArchive(content, ZipArchiveMode.Read);
            foreach (var entry in bundle.archive.Entries)
                if (entry.Name != "")
                    bundle.files[entry.Name] = () => Extract(entry);
            return bundle;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            content.Dispose();
            EngineLog.Warning($"'{name}' is no bundle: {e.Message}");
            return null;
        }
    }

    internal AssetBundle EnterList()
    {
        Loaded.Add(this);
        return this;
    }

    private static byte[] Extract(ZipArchiveEntry entry)
    {
        if (entry.Length > LargestFile) throw new InvalidDataException($"It claims to hold {entry.Length} bytes.");
        var content = new byte[entry.Length];
        using (var stream = entry.Open()) stream.ReadExactly(content);
        if (Crc32.HashToUInt32(content) != entry.Crc32) throw new InvalidDataException("Its checksum is wrong.");
        return content;
    }
}
