namespace Vuro.ContentBuilder;

/// <summary>Hands over what the program reads as it is: all but drawings, scores and what is meant for people only.</summary>
public sealed class CopyStep : BuildStep
{
    public override bool Takes(SourceFile file) => file.Extension is not (".md" or ".abc") && !file.IsArt;

    public override IEnumerable<BuiltFile> Build(SourceFile file) => [new(file.Path, file.Bytes)];
}
