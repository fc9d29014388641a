using Vuro.ContentBuilder.Drawings;

namespace Vuro.ContentBuilder;

/// <summary>Makes vector pictures of all drawings, for the resource path "Art/...".</summary>
public sealed class VectorStep : BuildStep
{
    public const string Folder = "art/";

    public override bool Takes(SourceFile file) =>
        file.Extension == ".svg" && file.Path.StartsWith(Folder) && file.Name != "painted.svg";

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        var picture = VectorPictureMaker.Make(DrawingReader.Read(file.Bytes));
        return [new BuiltFile("Resources/Art/" + file.WithExtension(".vector")[Folder.Length..], picture.Write())];
    }
}
