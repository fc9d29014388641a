namespace Vuro.ContentBuilder;

/// <summary>Puts the lists of other apps into the store as they are.</summary>
public sealed class DocumentStep : BuildStep
{
    private readonly CopyStep copy = new();

    public override bool Takes(SourceFile file) => file.Path.StartsWith("app-config/");

    public override IEnumerable<BuiltFile> Build(SourceFile file) => copy.Build(file);
}
