namespace Vuro.ContentBuilder;

/// <summary>
/// What was made from which source file, or looked into to check it: one line each of the source, its stamp and these other
/// files, parted by tabs.
/// </summary>
public static class BuildRecord
{
    public sealed record Entry(string Stamp, IReadOnlyList<string> Files);

    public static Dictionary<string, Entry> Read(string path)
    {
        var entries = new Dictionary<string, Entry>();
        if (!File.Exists(path)) return entries;
        foreach (var line in File.ReadLines(path))
            if (line.Split('\t') is [var source, var stamp, .. var files])
                entries[source] = new Entry(stamp, files);
        return entries;
    }

    public static void Write(string path, IEnumerable<KeyValuePair<string, Entry>> entries) =>
        File.WriteAllLines(path, entries.OrderBy(e => e.Key, StringComparer.Ordinal)
            .Select(e => string.Join('\t', [e.Key, e.Value.Stamp, .. e.Value.Files])));
}
