using System.Collections.Concurrent;
using System.Security.Cryptography;
using Vuro.ContentBuilder.Checks;

namespace Vuro.ContentBuilder;

/// <summary>
/// Brings a target folder in line with a content folder. A record beside the results tells what each was made from:
/// only what changed, or was damaged since, is made anew, and results whose source is gone are deleted.
/// </summary>
/// <param name="version">Another one than last time makes everything anew.</param>
public sealed class ContentBuild(string source, string target, string version, IReadOnlyList<BuildStep> steps, params ContentCheck[] checks)
{
    private readonly string source = Path.GetFullPath(source), target = Path.GetFullPath(target);
    private int built;

    /// <summary>Names the code that the checks are made of and look into; after another one they look at everything again.</summary>
    public string Code { get; init; } = "";

    public bool Failed { get; private set; }

    /// <summary>How many source files the last run turned into game data.</summary>
    public int Built => built;

    /// <summary>Returns one line for each mistake, in the form that build tools and editors recognise.</summary>
    public IReadOnlyList<string> Run()
    {
        Directory.CreateDirectory(target);
        using var turn = WaitForTurn();
        string record = Path.Combine(target, ".built"), passes = Path.Combine(target, ".checked");
        var (before, passedBefore) = (BuildRecord.Read(record), BuildRecord.Read(passes));
        var (after, passed) = (new ConcurrentDictionary<string, BuildRecord.Entry>(), new ConcurrentDictionary<string, BuildRecord.Entry>());
        var sums = new CheckSums(target);
        var mistakes = new MistakeList(source);
        built = 0;

        var all = new ContentFiles(source);
        Parallel.ForEach(all.Paths, name =>
        {
            var files = all.Afresh();
            var file = new SourceFile(name, files.ReadBytes(name));
            var last = before.GetValueOrDefault(name);
            if (mistakes.Try(name, () =>
            {
                if (BuildOne(file, last, sums, all.Paths) is { } entry) after[name] = entry;
            }))
                Check(name, files, checks.Where(c => c.Takes(file)), c => c.Check(file, files));
            else if (last != null) after[name] = last with { Stamp = "" };
        });
        var whole = all.Afresh();
        Check("", whole, checks, c => c.Check(whole));

        var kept = after.Values.SelectMany(e => e.Files).ToHashSet();
        foreach (var result in before.Values.SelectMany(e => e.Files))
            if (!kept.Contains(result))
                File.Delete(Path.Combine(target, result));
        sums.Write(kept);
        BuildRecord.Write(record, after);
        BuildRecord.Write(passes, passed);
        var lines = mistakes.Lines;
        Failed = lines.Count > 0;
        return lines;

        // What passed once is right until something changes that was asked for then.
        void Check(string name, ContentFiles files, IEnumerable<ContentCheck> checks, Action<ContentCheck> check)
        {
            if (passedBefore.TryGetValue(name, out var last) && last.Stamp == Code + all.StampOf(last.Files)) passed[name] = last;
            else if (mistakes.Try(name, () => ContentException.Gather(checks, check))) passed[name] = new(Code + all.StampOf(files.Asked), [.. files.Asked]);
        }
    }

    private BuildRecord.Entry? BuildOne(SourceFile file, BuildRecord.Entry? last, CheckSums sums, IReadOnlySet<string> all)
    {
        var taking = steps.Where(s => s.Takes(file)).ToList();
        if (taking.Count == 0) return null;
        file = file with
        {
            Ingredients = [.. taking.SelectMany(s => s.IngredientsOf(file, all)).Order(StringComparer.Ordinal)
                .Select(p => new SourceFile(p, File.ReadAllBytes(Path.Combine(source, p))))],
        };

        var stamp = Stamp(file);
        if (last?.Stamp == stamp && last.Files.All(sums.IsWhole)) return last;

        var results = taking.SelectMany(s => s.Build(file)).ToList();
        foreach (var result in results)
        {
            var path = Path.Combine(target, result.Path);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, result.Bytes);
            sums.Note(result.Path, result.Bytes);
        }
        Interlocked.Increment(ref built);
        return new BuildRecord.Entry(stamp, [.. results.Select(r => r.Path)]);
    }

    private string Stamp(SourceFile file) =>
        Convert.ToHexString(SHA256.HashData([.. Encoding.UTF8.GetBytes(version), .. file.Bytes,
            .. file.Ingredients.SelectMany(i => Encoding.UTF8.GetBytes(i.Path).Concat(SHA256.HashData(i.Bytes)))]));

    /// <summary>Two builds may start at once; the second waits for the first.</summary>
    private FileStream WaitForTurn()
    {
        for (var tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(Path.Combine(target, ".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 600)
            {
                Thread.Sleep(100);
            }
        }
    }
}
