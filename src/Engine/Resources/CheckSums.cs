using System.Collections.Concurrent;
using System.IO.Hashing;

namespace Vuro.Engine;

/// <summary>
/// The check sums of a folder's files, kept beside them: of all built game data, and of the program's libraries. The builder
/// writes them; by them the program sees at its start whether anything was damaged since, or left out when it was copied,
/// before a child meets it in the middle of the game.
/// </summary>
public sealed class CheckSums
{
    private const string FileName = ".sums";
    private readonly string folder;
    private readonly ConcurrentDictionary<string, string> sums = new();

    /// <summary>Those of a folder; none where nothing was built yet.</summary>
    public CheckSums(string folder)
    {
        this.folder = folder;
        if (!File.Exists(Path.Combine(folder, FileName))) return;
        foreach (var line in File.ReadLines(Path.Combine(folder, FileName)))
            if (line.Split(' ', 2) is [var sum, var path])
                sums[path] = sum;
    }

    /// <param name="path">Relative to the folder.</param>
    public void Note(string path, ReadOnlySpan<byte> content) => sums[path] = Convert.ToHexString(XxHash3.Hash(content));

    /// <summary>Whether the file is there and still as it was noted.</summary>
    public bool IsWhole(string path)
    {
        var file = Path.Combine(folder, path);
        if (!sums.TryGetValue(path, out var sum) || !File.Exists(file)) return false;
        var found = new XxHash3();
        using var content = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        found.Append(content);
        return Convert.ToHexString(found.GetCurrentHash()) == sum;
    }

    /// <summary>Writes the sums of these files and forgets all others.</summary>
    public void Write(IEnumerable<string> paths) =>
        File.WriteAllLines(Path.Combine(folder, FileName), paths.Where(sums.ContainsKey).Order(StringComparer.Ordinal).Select(p => $"{sums[p]} {p}"));

    /// <summary>A file that is missing or not as it was built, if there is one.</summary>
    public string? FindDamage() =>
        !Directory.Exists(folder) ? folder : sums.Keys.FirstOrDefault(p => !IsWhole(p)) is { } damaged ? Path.Combine(folder, damaged) : null;
}
