using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Vuro.Engine;

/// <summary>
/// Assets that come in one piece from outside the program: a zip archive, or a folder, of the same kinds of files as the
/// resources. Bundles hold data only, and what is damaged in one counts as missing. A scene object to make copies of is a
/// file "(name).object.json"; content/apps/README.md tells how it is written.
/// </summary>
public sealed class AssetBundle : EngineObject
{
    private const long LargestFile = 256L << 20;

    /// <summary>With its clips, and its drawings as often as they show: each frame draws all of them.</summary>
    private const long LargestObject = 4L << 20;

    private const string ObjectExtension = ".object.json";

    private static readonly List<AssetBundle> Loaded = [];

    private readonly Dictionary<string, (long Size, Func<byte[]> Read)> files = new(StringComparer.Ordinal);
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
            bundle.files[Path.GetFileName(file)] = (new FileInfo(file).Length, () => File.ReadAllBytes(file));
        return bundle.EnterList();
    }

    /// <param name="name">The asset's file name without extension.</param>
    public bool Contains(string name) => FileOf(name).Any();

    /// <summary>The asset of that name and type, loaded once; null when there is none.</summary>
    public T? Load<T>(string name) where T : EngineObject
    {
        if (Find(name, typeof(T)) is var (isKnown, known) && isKnown) return (T?)known;
        return (T?)(assets[(name, typeof(T))] = typeof(T) == typeof(SceneObject) ? Build(ReadObject(name)) : Read(name, typeof(T)));
    }

    /// <summary>As <see cref="Load"/>, but all reading happens on another thread. Calls back once, in a later frame.</summary>
    public void LoadObject(string name, Action<SceneObject?> loaded)
    {
        if (Find(name, typeof(SceneObject)) is var (isKnown, known) && isKnown)
        {
            MainThread.Post(() => loaded((SceneObject?)known));
            return;
        }
        Task.Run(() =>
        {
            var content = ReadObject(name);
            MainThread.Post(() => loaded(IsAlive ? (SceneObject?)(assets[(name, typeof(SceneObject))] = Build(content)) : null));
        });
    }

    private (bool IsKnown, EngineObject? Asset) Find(string name, Type type) =>
        assets.TryGetValue((name, type), out var known) && known is not { IsAlive: false } ? (true, known) : default;

    /// <summary>On any thread.</summary>
    private EngineObject? Read(string name, Type type)
    {
        foreach (var file in FileOf(name))
            if (Decode(file, content => Resources.Decode(content, file, type)) is { } asset && type.IsInstanceOfType(asset))
                return asset;
        return null;
    }

    /// <summary>A scene object's file and all that it shows and plays, on any thread.</summary>
    private (ObjectFile File, Dictionary<string, EngineObject?> Assets)? ReadObject(string name)
    {
        if (!IsAlive || !files.ContainsKey(name + ObjectExtension)) return null;
        return Decode<(ObjectFile, Dictionary<string, EngineObject?>)?>(name + ObjectExtension, content =>
        {
            var file = ObjectFile.Read(Encoding.UTF8.GetString(content));
            var needs = file.Needs().ToList();
            var sizes = needs.Distinct().ToDictionary(n => n, n => FileOf(n.Name).Sum(f => files[f].Size));
            if (content.Length + needs.Sum(n => sizes[n]) > LargestObject) throw new InvalidDataException("It is too large.");
            var assets = sizes.Keys.ToDictionary(n => n.Name, n => Read(n.Name, n.Type));
            file.CheckCount(assets);
            // It can do without a motion, but not without its picture.
            if (needs.Find(n => n.Type == typeof(VectorPicture) && assets[n.Name] == null).Name is { } gone) throw new InvalidDataException($"Its drawing '{gone}' is missing.");
            foreach (var picture in assets.Values.OfType<VectorPicture>()) picture.MakeMeshes();
            return (file, assets);
        });
    }

    private SceneObject? Build((ObjectFile File, Dictionary<string, EngineObject?> Assets)? content)
    {
        if (content is not var (file, needed)) return null;
        foreach (var (name, asset) in needed)
            if (asset != null)
                assets[(name, asset.GetType())] = asset;
        var built = Scenes.MakeTemplate(() => file.Build(needed));
        built.MarkAsAsset();
        return built;
    }

    private T? Decode<T>(string file, Func<byte[], T?> decode)
    {
        try
        {
            return decode(files[file].Read());
        }
        catch (Exception e)
        {
            EngineLog.Error($"'{file}' in the bundle '{Name}' cannot be read: {e.Message}");
            return default;
        }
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
                    bundle.files[entry.Name] = (entry.Length, () => Extract(entry));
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
        // An archive can be read in one place at a time.
        lock (entry.Archive)
            using (var stream = entry.Open()) stream.ReadExactly(content);
        if (Crc32.HashToUInt32(content) != entry.Crc32) throw new InvalidDataException("Its checksum is wrong.");
        return content;
    }
}
