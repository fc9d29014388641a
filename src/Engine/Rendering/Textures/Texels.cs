/*
 * Turns the bytes of one pixel into a colour and back. Callers such as Texture2D pass a span that
 * begins at the pixel and may run on past it, so only the first bytes count. Read and Write deal
 * with the two wide formats themselves and hand the others to Read32 and Write32, which hand the
 * wide ones back. The order of bytes and bits must stay the same in each reading and writing pair,
 * or channels change places.
 */
namespace Vuro.Engine;

/// <summary>Reads and writes single pixels of the formats that lie in memory.</summary>
internal static class Texels
{
    /// <summary>Bytes a pixel; 0 for formats that only the graphics side knows.</summary>
    public static int SizeOf(GraphicsFormat format) => format switch
    {
        GraphicsFormat.A8_UNorm => 1,
        GraphicsFormat.A4R4G4B4_UNormPack16 or GraphicsFormat.R4G4B4A4_UNormPack16 or GraphicsFormat.R5G6B5_UNormPack16 => 2,
        GraphicsFormat.R8G8B8_UNorm or GraphicsFormat.R8G8B8_SRGB => 3,
        GraphicsFormat.R8G8B8A8_UNorm or GraphicsFormat.R8G8B8A8_SRGB or GraphicsFormat.A8R8G8B8_UNorm or
            GraphicsFormat.A8R8G8B8_SRGB or GraphicsFormat.B8G8R8A8_UNorm or GraphicsFormat.B8G8R8A8_SRGB => 4,
        GraphicsFormat.R16G16B16A16_UNorm => 8,
        GraphicsFormat.R32G32B32A32_SFloat => 16,
        _ => 0,
    };

    public static Color Read(ReadOnlySpan<byte> at, TextureFormat format)
    {
        switch (format)
        {
            case TextureFormat.RGBA64:
                // Needs eight bytes from here on, in the machine's own byte order. A full word of
                // 65535 becomes exactly 1.
                var words = MemoryMarshal.Cast<byte, ushort>(at);
                return new Color(words[0] / 65535f, words[1] / 65535f, words[2] / 65535f, words[3] / 65535f);
            case TextureFormat.RGBAFloat:
                return MemoryMarshal.Read<Color>(at);
            default:
                return Read32(at, format);
        }
    }

    public static Color32 Read32(ReadOnlySpan<byte> at, TextureFormat format)
    {
        switch (format)
        {
            case TextureFormat.Alpha8: return new Color32(0, 0, 0, at[0]);
            case TextureFormat.RGB24: return new Color32(at[0], at[1], at[2]);
            case TextureFormat.RGBA32: return new Color32(at[0], at[1], at[2], at[3]);
            case TextureFormat.ARGB32: return new Color32(at[1], at[2], at[3], at[0]);
            case TextureFormat.BGRA32: return new Color32(at[2], at[1], at[0], at[3]);
            // The wide formats are read as floats first and then narrowed to 8 bits a channel, so
            // finer steps are lost here.
            case TextureFormat.RGBA64 or TextureFormat.RGBAFloat: return Read(at, format);
        }
        // The low byte lies first: the bytes 0x00, 0xF8 make 0xF800, which as RGB565 is 31 in red
        // and 0 elsewhere, hence full red.
        var word = at[0] | at[1] << 8;
        return format switch
        {
            TextureFormat.ARGB4444 => new Color32(Bits(word, 8, 15), Bits(word, 4, 15), Bits(word, 0, 15), Bits(word, 12, 15)),
            TextureFormat.RGBA4444 => new Color32(Bits(word, 12, 15), Bits(word, 8, 15), Bits(word, 4, 15), Bits(word, 0, 15)),
            TextureFormat.RGB565 => new Color32(Bits(word, 11, 31), Bits(word, 5, 63), Bits(word, 0, 31)),
            _ => throw new ArgumentException($"There is no texture format {format}."),
        };
    }

    public static void Write(Span<byte> at, TextureFormat format, Color color)
    {
        switch (format)
        {
            case TextureFormat.RGBA64:
                var words = MemoryMarshal.Cast<byte, ushort>(at);
                words[0] = Word(color.R);
                words[1] = Word(color.G);
                words[2] = Word(color.B);
                words[3] = Word(color.A);
                break;
            case TextureFormat.RGBAFloat:
                MemoryMarshal.Write(at, in color);
                break;
            default:
                Write32(at, format, color);
                break;
        }

        // The cast cuts off, so the added half rounds to the nearest step: 0.5 becomes 32768.
        // Clamping first keeps values outside 0..1 from overflowing the word.
        static ushort Word(float value) => (ushort)(Numbers.Clamp01(value) * 65535 + 0.5f);
    }

    public static void Write32(Span<byte> at, TextureFormat format, Color32 c)
    {
        switch (format)
        {
            case TextureFormat.Alpha8: at[0] = c.A; break;
            case TextureFormat.RGB24: (at[0], at[1], at[2]) = (c.R, c.G, c.B); break;
            case TextureFormat.RGBA32: (at[0], at[1], at[2], at[3]) = (c.R, c.G, c.B, c.A); break;
            case TextureFormat.ARGB32: (at[0], at[1], at[2], at[3]) = (c.A, c.R, c.G, c.B); break;
            case TextureFormat.BGRA32: (at[0], at[1], at[2], at[3]) = (c.B, c.G, c.R, c.A); break;
            case TextureFormat.ARGB4444: Put(at, Part(c.A, 15) << 12 | Part(c.R, 15) << 8 | Part(c.G, 15) << 4 | Part(c.B, 15)); break;
            case TextureFormat.RGBA4444: Put(at, Part(c.R, 15) << 12 | Part(c.G, 15) << 8 | Part(c.B, 15) << 4 | Part(c.A, 15)); break;
            case TextureFormat.RGB565: Put(at, Part(c.R, 31) << 11 | Part(c.G, 63) << 5 | Part(c.B, 31)); break;
            default: Write(at, format, c); break;
        }
    }

    /// <summary>
    /// Low byte first, as Read32 puts the word together again.
    /// </summary>
    private static void Put(Span<byte> at, int word) => (at[0], at[1]) = ((byte)word, (byte)(word >> 8));

    /// <summary>
    /// Stretches a channel of few bits to 0..255, multiplying before the division so that the
    /// fraction is not lost early. The largest value gives 255; 16 of 31 gives 131.
    /// </summary>
    private static byte Bits(int word, int shift, int most) => (byte)((word >> shift & most) * 255 / most);

    /// <summary>
    /// The reverse of Bits. Adding 127 rounds to the nearest step, which makes up for what Bits
    /// cuts off: 131 of 255 goes back to 16 of 31.
    /// </summary>
    private static int Part(byte value, int most) => (value * most + 127) / 255;
}
