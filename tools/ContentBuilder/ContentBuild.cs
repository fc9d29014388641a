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

    public bool Failed { get; private set; }

    /// <summary>How many source files the last run turned into game data.</summary>
    public int Built => built;

    /// <summary>Returns one line for each mistake, in the form that build tools and editors recognise.</summary>
    public IReadOnlyList<string> Run()
    {
        Directory.CreateDirectory(target);
        using var turn = WaitForTurn();
        var before = BuildRecord.Read(RecordPath);
        var sums = new ContentSums(target);
        var after = new ConcurrentDictionary<string, BuildRecord.Entry>();
        var errors = new ConcurrentBag<string>();
        built = 0;

        var all = new ContentFiles(source);
        Parallel.ForEach(all.Paths, name =>
        {
            var path = Path.Combine(source, name);
            var file = new SourceFile(name, File.ReadAllBytes(path));
            var last = before.GetValueOrDefault(file.Path);
            try
            {
                if (BuildOne(file, last, sums, all.Paths) is { } entry) after[file.Path] = entry;
                foreach (var check in checks)
                    if (check.Takes(file))
                        check.Check(file, all);
            }
            catch (Exception mistake)
            {
                errors.Add(mistake is ContentException { Line: var line, File: var other }
                    ? $"{other ?? path}{(line > 0 ? $"({line})" : "")} : error : {mistake.Message}"
                    : $"{path} : error : The builder cannot cope with this file: {mistake}");
                if (last != null) after[file.Path] = last with { Stamp = "" };
            }
        });

        var kept = after.Values.SelectMany(e => e.Results).ToHashSet();
        foreach (var result in before.Values.SelectMany(e => e.Results))
            if (!kept.Contains(result))
                File.Delete(Path.Combine(target, result));
        sums.Write(kept);
        BuildRecord.Write(RecordPath, after);
        Failed = !errors.IsEmpty;
        return [.. errors.Order()];
    }

    private string RecordPath => Path.Combine(target, ".built");

    private BuildRecord.Entry? BuildOne(SourceFile file, BuildRecord.Entry? last, ContentSums sums, IReadOnlySet<string> all)
    {
        var taking = steps.Where(s => s.Takes(file)).ToList();
        if (taking.Count == 0) return null;
        file = file with
        {
            Ingredients = [.. taking.SelectMany(s => s.IngredientsOf(file, all)).Order(StringComparer.Ordinal)
                .Select(p => new SourceFile(p, File.ReadAllBytes(Path.Combine(source, p))))],
        };

        var stamp = Stamp(file);
        if (last?.Stamp == stamp && last.Results.All(sums.IsWhole)) return last;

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
