namespace Vuro.ContentBuilder;

/// <summary>Puts the window's icon into the kind of file that Windows wants for the program's own.</summary>
public sealed class IconStep : BuildStep
{
    public override bool Takes(SourceFile file) => file.IsDrawing && file.Name == "window-icon";

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        const int headerSize = 22;
        var picture = new PictureStep().Build(file).Single().Bytes;
        var icon = new MemoryStream();
        var writer = new BinaryWriter(icon);
        // One picture, whose size is 0 because it has the largest one, 256; then its planes, bits, length and place.
        foreach (short part in (ReadOnlySpan<short>)[0, 1, 1, 0, 0, 1, 32]) writer.Write(part);
        writer.Write(picture.Length);
        writer.Write(headerSize);
        writer.Write(picture);
        return [new BuiltFile(file.AssetPath + ".ico", icon.ToArray())];
    }
}
