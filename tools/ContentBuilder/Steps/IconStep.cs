namespace Vuro.ContentBuilder;

/// <summary>Draws the window's icon in all sizes for the kind of file that Windows wants for the program's own.</summary>
public sealed class IconStep : BuildStep
{
    /// <summary>Of title bars, task bars, lists and desktops, on plain and on fine screens. Windows itself would make a blot of the largest.</summary>
    private static readonly int[] Sizes = [16, 20, 24, 32, 40, 48, 64, 256];

    public override bool Takes(SourceFile file) => file.IsDrawing && file.Name == "window-icon";

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        const int headerSize = 6, entrySize = 16;
        var pictures = Sizes.Select(s => PictureStep.Draw(file, s / file.Drawing.Size.X)).ToList();
        var icon = new MemoryStream();
        var writer = new BinaryWriter(icon);
        foreach (var part in (ReadOnlySpan<short>)[0, 1, (short)Sizes.Length]) writer.Write(part);
        var place = headerSize + entrySize * Sizes.Length;
        foreach (var (size, picture) in Sizes.Zip(pictures))
        {
            // Width and height, where 0 stands for 256; no palette; planes and bits.
            foreach (var part in (ReadOnlySpan<byte>)[(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]) writer.Write(part);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures) writer.Write(picture);
        return [new BuiltFile(file.AssetPath + ".ico", icon.ToArray())];
    }
}
