namespace Vuro.ContentBuilder;

/// <summary>All files of a content folder, by their paths in it, with "/" on every system.</summary>
public sealed class ContentFiles(string folder)
{
    public IReadOnlySet<string> Paths { get; } =
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(p => Path.GetRelativePath(folder, p).Replace('\\', '/')).ToHashSet();

    public bool Contains(string path) => Paths.Contains(path);

    /// <summary>The text, with "\n" after each line on every system.</summary>
    public string Read(string path) => File.ReadAllText(Path.Combine(folder, path)).ReplaceLineEndings("\n");
}
