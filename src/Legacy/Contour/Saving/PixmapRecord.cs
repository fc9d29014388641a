using System.Runtime.InteropServices;
using Vuro.ToolKit.Core.Engine.Utilities.Colors;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>A picture within a file of a painting: width and height, its kind, and the pixels from the bottom row up.</summary>
public static class PixmapRecord
{
    private const int FourBits = 0x4444, EightBits = 0x8888;

    /// <param name="scale">Below 1 a smaller picture is written.</param>
    /// <param name="halfDepth">Two bytes for each pixel in place of four.</param>
    /// <param name="dither">Mix the colours that two bytes cannot tell apart.</param>
    public static void WritePixmap(BinaryWriter writer, Pixmap<Color32> pixmap, float scale, bool halfDepth, bool dither)
    {
        var written = scale < 1
            ? pixmap.Resampled((int)MathF.Ceiling(pixmap.Width * scale), (int)MathF.Ceiling(pixmap.Height * scale), keepAspect: false)
            : pixmap;
        writer.Write((short)written.Width);
        writer.Write((short)written.Height);
        writer.Write(halfDepth ? FourBits : EightBits);
        if (!halfDepth)
        {
            writer.Write(MemoryMarshal.AsBytes(written.Pixels.AsSpan(0, written.Count)));
            return;
        }
        if (dither)
        {
            if (written == pixmap) written = pixmap.Copy();
            written.DitherFloydSteinberg(Color32Palette.Rgba4444);
        }
        writer.Write(written.ToBytes(TextureFormat.RGBA4444));
    }

    /// <exception cref="InvalidDataException">No picture has such a size.</exception>
    /// <exception cref="EndOfStreamException">The file ends before the picture.</exception>
    public static Pixmap<Color32> ReadPixmap(BinaryReader reader)
    {
        var (width, height) = (reader.ReadInt16(), reader.ReadInt16());
        if (width < 1 || height < 1) throw new InvalidDataException($"No picture has {width} x {height} pixels.");
        var format = reader.ReadInt32() == FourBits ? TextureFormat.RGBA4444 : TextureFormat.RGBA32;
        var pixelSize = format == TextureFormat.RGBA4444 ? 2 : 4;
        reader.Expect(width * height, pixelSize);
        var pixmap = new Pixmap<Color32>(width, height);
        pixmap.FromBytes(reader.ReadBytes(width * height * pixelSize), format);
        return pixmap;
    }
}
