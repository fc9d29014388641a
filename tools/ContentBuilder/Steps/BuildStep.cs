namespace Vuro.ContentBuilder;

/// <summary>Turns one kind of source file into game data. The same input always gives the same output.</summary>
public abstract class BuildStep
{
    public abstract bool Takes(SourceFile file);

    /// <summary>The paths of other files that go into the same results, among all that there are.</summary>
    public virtual IEnumerable<string> IngredientsOf(SourceFile file, IReadOnlySet<string> all) => [];

    /// <summary>Throws a <see cref="ContentException"/> for a mistake in the source file.</summary>
    public abstract IEnumerable<BuiltFile> Build(SourceFile file);
}

/// <summary>A file for the program to read; its path is relative to the target folder.</summary>
public sealed record BuiltFile(string Path, byte[] Bytes);
