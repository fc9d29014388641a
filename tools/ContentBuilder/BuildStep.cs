namespace Vuro.ContentBuilder;

/// <summary>Turns one kind of source file into game data. The same input always gives the same output.</summary>
public abstract class BuildStep
{
    /// <summary>Changes with whatever the output depends on besides the source file, so that files are built anew then.</summary>
    public virtual string Version => GetType().Module.ModuleVersionId.ToString();

    public abstract bool Takes(SourceFile file);

    /// <summary>Throws a <see cref="ContentException"/> for a mistake in the source file.</summary>
    public abstract IEnumerable<BuiltFile> Build(SourceFile file);
}
