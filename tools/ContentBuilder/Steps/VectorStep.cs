namespace Vuro.ContentBuilder;

/// <summary>Makes vector pictures of all drawings.</summary>
public sealed class VectorStep : BuildStep
{
    public override bool Takes(SourceFile file) => file.IsDrawing;

    public override IEnumerable<BuiltFile> Build(SourceFile file) =>
        [new BuiltFile(file.AssetPath + ".vector", VectorPictureMaker.Make(file.Drawing).Write())];
}
