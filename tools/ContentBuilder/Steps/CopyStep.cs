namespace Vuro.ContentBuilder;

/// <summary>
/// Hands over what the program reads as it is: all but drawings, scores and what is meant for people only. A file that the
/// program could not read is a mistake here already.
/// </summary>
public sealed class CopyStep : BuildStep
{
    public override bool Takes(SourceFile file) => file.Extension is not (".md" or ".abc") && !file.IsArt && !file.IsOfOtherApp;

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        try
        {
            Check(file);
        }
        catch (Exception e) when (e is FormatException or InvalidDataException)
        {
            throw new ContentException(e.Message);
        }
        return [new(file.Path, file.Bytes)];
    }

    private static void Check(SourceFile file)
    {
        switch (file.Extension)
        {
            case ".json": file.ReadJson(); break;
            case ".glsl": Shader.FromText(file.Text); break;
            case ".ogg" or ".wav": AudioClip.Read(file.Bytes); break;
            case ".png" when PictureFile.Read(file.Bytes) == null: throw new InvalidDataException("it is no picture");
        }
    }
}
