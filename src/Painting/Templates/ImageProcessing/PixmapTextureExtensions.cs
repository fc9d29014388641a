/*
 * Moves the pixels of a Color32 picture into textures, and to and from raw bytes. ToBytes and
 * FromBytes take the same path: PixelSize gives the bytes per pixel or refuses the format, Part
 * cuts out the checked stretch of the array, then RGBA32 is copied as one block while other
 * formats go pixel by pixel through Write or Read. Those two mirror each other, so a byte order
 * must change in both.
 */
using System.Runtime.InteropServices;

namespace Vuro.ToolKit.Utilities.ImageProcessing;

/// <summary>Pictures to and from textures and the bytes of their formats.</summary>
public static class PixmapTextureExtensions
{
    /// <summary>Shows the picture in a texture of the same size, which is returned.</summary>
    public static Texture2D ToTexture(this Pixmap<Color32> pixmap, Texture2D texture, bool mipmap = false)
    {
        texture.SetPixels32(pixmap.Pixels.AsSpan(0, pixmap.Count));
        texture.Apply(mipmap);
        return texture;
    }

    /// <summary>A new texture of the picture, not smoothed between its pixels.</summary>
    public static Texture2D ToTexture(this Pixmap<Color32> pixmap, bool mipmap) =>
        pixmap.ToTexture(new Texture2D(pixmap.Width, pixmap.Height, TextureFormat.RGBA32, mipmap ? int.MaxValue : 1)
        {
            Filter = TextureFilter.Point,
            Wrap = TextureWrap.Clamp,
        }, mipmap);

    /// <summary>The pixels in a texture format, in a new array or from an offset on in a given one.</summary>
    public static byte[] ToBytes(this Pixmap<Color32> pixmap, TextureFormat format, byte[]? data = null, int offset = 0)
    {
        var size = PixelSize(format, nameof(ToBytes));
        // Without an array the given offset is dropped, since the new array holds just the
        // picture.
        if (data == null) (data, offset) = (new byte[pixmap.Count * size], 0);
        var target = Part(data, offset, pixmap.Count * size);
        var pixels = pixmap.Pixels.AsSpan(0, pixmap.Count);
        if (format == TextureFormat.RGBA32) MemoryMarshal.AsBytes(pixels).CopyTo(target);
        else
            for (var i = 0; i < pixels.Length; i++) Write(target[(i * size)..], pixels[i], format);
        return data;
    }

    /// <summary>Reads all pixels in a texture format; the picture keeps its size.</summary>
    public static void FromBytes(this Pixmap<Color32> pixmap, byte[] data, TextureFormat format, int offset = 0)
    {
        var size = PixelSize(format, nameof(FromBytes));
        // Format and range are checked before the first pixel changes, so a refused call leaves
        // the picture as it was.
        ReadOnlySpan<byte> source = Part(data, offset, pixmap.Count * size);
        var pixels = pixmap.Pixels.AsSpan(0, pixmap.Count);
        if (format == TextureFormat.RGBA32) source.CopyTo(MemoryMarshal.AsBytes(pixels));
        else
            for (var i = 0; i < pixels.Length; i++) pixels[i] = Read(source[(i * size)..], format);
    }

    /// <summary>
    /// A format added here also needs a case in Write, which skips formats it has no case for, and
    /// in Read, which would take it for RGB565.
    /// </summary>
    private static int PixelSize(TextureFormat format, string operation) => format switch
    {
        TextureFormat.Alpha8 => 1,
        TextureFormat.ARGB4444 or TextureFormat.RGBA4444 or TextureFormat.RGB565 => 2,
        TextureFormat.RGB24 => 3,
        TextureFormat.RGBA32 or TextureFormat.ARGB32 or TextureFormat.BGRA32 => 4,
        _ => throw new ArgumentException($"Pixmap<Color32>.{operation}(): {format} not supported"),
    };

    /// <summary>
    /// Subtracting the offset, not adding it to the length, keeps a large offset from overflowing.
    /// An exact fit passes: 8 bytes from 4 on in an array of 12.
    /// </summary>
    private static Span<byte> Part(byte[] data, int offset, int length) => offset >= 0 && length <= data.Length - offset
        ? data.AsSpan(offset, length)
        : throw new IndexOutOfRangeException($"{length} bytes from {offset} on are more than the {data.Length} there are.");

    private static void Write(Span<byte> at, Color32 c, TextureFormat format)
    {
        switch (format)
        {
            case TextureFormat.Alpha8: at[0] = c.A; break;
            case TextureFormat.RGB24: (at[2], at[1], at[0]) = (c.B, c.G, c.R); break;
            case TextureFormat.ARGB32: (at[3], at[2], at[1], at[0]) = (c.B, c.G, c.R, c.A); break;
            case TextureFormat.BGRA32: (at[3], at[2], at[1], at[0]) = (c.A, c.R, c.G, c.B); break;
            // The 16-bit formats are stored low byte first, so the word's top nibble, here alpha,
            // lands in at[1].
            case TextureFormat.ARGB4444: (at[1], at[0]) = (Nibbles(c.A, c.R), Nibbles(c.G, c.B)); break;
            case TextureFormat.RGBA4444: (at[1], at[0]) = (Nibbles(c.R, c.G), Nibbles(c.B, c.A)); break;
            case TextureFormat.RGB565:
                // Scaling truncates: red 255, green 128 and blue 0 become 31, 31 and 0, which is
                // the word 0xFBE0, stored as E0 FB.
                var word = c.R * 31 / 255 << 11 | c.G * 63 / 255 << 5 | c.B * 31 / 255;
                (at[1], at[0]) = ((byte)(word >> 8), (byte)word);
                break;
        }

        static byte Nibbles(byte high, byte low) => (byte)(high / 17 << 4 | low / 17);
    }

    private static Color32 Read(ReadOnlySpan<byte> at, TextureFormat format)
    {
        switch (format)
        {
            case TextureFormat.Alpha8: return new Color32(0, 0, 0, at[0]);
            case TextureFormat.RGB24: return new Color32(at[0], at[1], at[2]);
            case TextureFormat.ARGB32: return new Color32(at[1], at[2], at[3], at[0]);
            case TextureFormat.BGRA32: return new Color32(at[2], at[1], at[0], at[3]);
            case TextureFormat.ARGB4444: return new Color32(Low(at[1]), High(at[0]), Low(at[0]), High(at[1]));
            case TextureFormat.RGBA4444: return new Color32(High(at[1]), Low(at[1]), High(at[0]), Low(at[0]));
            default:
                // Only RGB565 gets here, as PixelSize refuses unknown formats and RGBA32 is copied
                // whole. Green 31 widens to 125, so a written 128 does not come back exactly.
                var word = at[0] | at[1] << 8;
                return new Color32((byte)((word >> 11) * 255 / 31), (byte)((word >> 5 & 63) * 255 / 63), (byte)((word & 31) * 255 / 31));
        }

        // Times 17 repeats the nibble in both halves, 0xA to 0xAA, so 15 reaches the full 255.
        static byte High(byte pair) => (byte)((pair >> 4) * 17);
        static byte Low(byte pair) => (byte)((pair & 15) * 17);
    }
}
