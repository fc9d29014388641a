using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.Painting;

// Paintings of the older drawing engine.
public sealed partial record PaintingFile
{
    /// <summary>Reads what the older drawing engine saved. Its colours are not multiplied by their alpha yet.</summary>
    /// <param name="bounds">What the painting covers, which the file does not say.</param>
    /// <exception cref="FormatException">The data is no such painting, or ends early.</exception>
    public static PaintingFile ReadOldFormat(byte[] data, Rect bounds)
    {
        const int smallPixels = 17476;
        try
        {
            var offset = 4;
            var tiles = data.ReadInt(ref offset);
            if (tiles < 0 || tiles > (data.Length - offset) / 4) throw new FormatException();
            offset += tiles * 4;
            var (width, height) = ((int)(short)data.ReadUShort(ref offset), (int)(short)data.ReadUShort(ref offset));
            var bytesPerPixel = data.ReadInt(ref offset) == smallPixels ? 2 : 4;
            Check(bytesPerPixel, width, height);
            var size = width * height * bytesPerPixel;
            var pixels = data.AsSpan(offset, size).ToArray();
            Premultiply(pixels, bytesPerPixel);
            offset += size + 4;
            var image = new PackedImage(pixels);
            return new PaintingFile
            {
                BytesPerPixel = bytesPerPixel,
                Width = width,
                Height = height,
                Bounds = bounds,
                AverageColor = data.UnpackColor(ref offset),
                Painting = image,
                Flattened = image,
            };
        }
        catch (Exception e) when (e is IndexOutOfRangeException or ArgumentOutOfRangeException)
        {
            throw new FormatException();
        }
    }

    /// <summary>Multiplies the colours of all pixels by their alpha.</summary>
    public static void Premultiply(Span<byte> pixels, int bytesPerPixel)
    {
        if (bytesPerPixel == 2)
            for (var i = 0; i + 1 < pixels.Length; i += 2)
            {
                var alpha = pixels[i] & 15;
                pixels[i] = (byte)(Small(pixels[i] >> 4) << 4 | alpha);
                pixels[i + 1] = (byte)(Small(pixels[i + 1] >> 4) << 4 | Small(pixels[i + 1] & 15));

                int Small(int color) => (alpha * color + 15) / 16;
            }
        else
            for (var i = 0; i + 3 < pixels.Length; i += 4)
                for (var channel = i; channel < i + 3; channel++)
                    pixels[channel] = (byte)((pixels[i + 3] * pixels[channel] + 255) / 256);
    }
}
