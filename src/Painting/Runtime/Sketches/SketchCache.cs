namespace Vuro.ToolKit.Painting;

/// <summary>
/// Keeps paintings that no object shows any more: the next scene mostly shows the same ones, and need not unpack them again.
/// </summary>
internal static class SketchCache
{
    /// <summary>Enough for the last two animals; the oldest paintings go first.</summary>
    private const long MostBytes = 8 << 20;

    private static readonly OrderedDictionary<string, Entry> Kept = [];

    /// <param name="Stamp">Tells whether the saved file is still the one that the painting came from.</param>
    /// <param name="File">Without the flattened image, which is the texture.</param>
    public sealed record Entry(FileStamp Stamp, PaintingFile File, Texture Flattened);

    public static void Keep(string path, Entry entry)
    {
        Drop(path);
        Kept[path] = entry;
        while (Kept.Values.Sum(static kept => (long)kept.File.Width * kept.File.Height * kept.File.BytesPerPixel) > MostBytes)
            Drop(Kept.GetAt(0).Key);
    }

    /// <summary>Hands over the painting when the file is still the same; what is outdated goes.</summary>
    public static Entry? Take(string path, FileStamp? stamp)
    {
        if (Kept.TryGetValue(path, out var entry) && entry.Stamp == stamp && entry.Flattened.IsAlive)
        {
            Kept.Remove(path);
            return entry;
        }
        Drop(path);
        return null;
    }

    public static void Clear()
    {
        while (Kept.Count > 0) Drop(Kept.GetAt(0).Key);
    }

    private static void Drop(string path)
    {
        if (Kept.Remove(path, out var entry)) EngineObject.Destroy(entry.Flattened);
    }
}
