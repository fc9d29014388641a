using System.Numerics;
using Vuro.Engine;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// What a ".painting" file holds: a header, the images and the filled areas. Everything is checked against the length of the
/// data before memory is taken for it, and the images stay packed.
/// </summary>
public sealed record PaintingFile
{
    public const int HeaderSize = 30;

    /// <summary>More than any screen can show; a damaged file may ask for anything.</summary>
    private const int MostPixels = 1 << 26;

    private const int SmallestFilling = 2 + 1 + 24 + 4;

    /// <summary>2 for pixels of four bits a channel, 4 for eight.</summary>
    public required int BytesPerPixel { get; init; }

    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>What the images cover, in the template's units.</summary>
    public required Rect Bounds { get; init; }

    /// <summary>Premultiplied, as the images are.</summary>
    public required Color AverageColor { get; init; }

    /// <summary>The paint alone.</summary>
    public PackedImage? Painting { get; init; }

    /// <summary>The paint over the filled areas; the same as <see cref="Painting"/> where there are none.</summary>
    public PackedImage? Flattened { get; init; }

    public CanvasFillingInfo[] Fillings { get; init; } = [];

    /// <summary>How the four images lie in a file. The first two are always left out today.</summary>
    private readonly record struct LayerFormats(UserSketchLayerFormat Patterns, UserSketchLayerFormat Filling,
        UserSketchLayerFormat Painting, UserSketchLayerFormat Flattened);

    /// <param name="flattened">Only used where there are filled areas.</param>
    public static byte[] Write(int bytesPerPixel, int width, int height, Rect bounds, Color averageColor,
        ReadOnlySpan<byte> painting, ReadOnlySpan<byte> flattened, CanvasFillingInfo[] fillings)
    {
        using var stream = new MemoryStream(HeaderSize + painting.Length / 2);
        using var writer = new BinaryWriter(stream);
        writer.Write((byte)0); // the version, of which there is only one
        writer.Write((byte)bytesPerPixel);
        writer.Write((ushort)width);
        writer.Write((ushort)height);
        writer.PackRect(bounds);
        writer.PackColor(ToBytes(averageColor));
        var hasFillings = fillings.Length > 0;
        writer.Write([0, 0, (byte)UserSketchLayerFormat.Compact, (byte)(hasFillings ? UserSketchLayerFormat.Compact : UserSketchLayerFormat.None)]);
        CompactImage.EncodeCompact(writer, painting);
        if (hasFillings) CompactImage.EncodeCompact(writer, flattened);
        WriteFillings(writer, fillings);
        writer.Flush();
        return stream.ToArray();
    }

    /// <exception cref="FormatException">The data is no painting, or ends early.</exception>
    public static PaintingFile Read(byte[] data)
    {
        try
        {
            var offset = 1;
            var (bytesPerPixel, width, height) = ((int)data[offset++], data.ReadUShort(ref offset), data.ReadUShort(ref offset));
            Check(bytesPerPixel, width, height);
            var (bounds, averageColor) = (data.UnpackArea(ref offset), data.UnpackColor(ref offset));
            var formats = new LayerFormats(ReadFormat(), ReadFormat(), ReadFormat(), ReadFormat());
            var size = width * height * bytesPerPixel;
            ReadImage(data, ref offset, size, formats.Patterns);
            ReadImage(data, ref offset, size, formats.Filling);
            var painting = ReadImage(data, ref offset, size, formats.Painting);
            return new PaintingFile
            {
                BytesPerPixel = bytesPerPixel,
                Width = width,
                Height = height,
                Bounds = bounds,
                AverageColor = averageColor,
                Painting = painting,
                Flattened = ReadImage(data, ref offset, size, formats.Flattened) ?? painting,
                Fillings = ReadFillings(data, ref offset),
            };

            UserSketchLayerFormat ReadFormat() => (UserSketchLayerFormat)data[offset++];
        }
        catch (Exception e) when (e is IndexOutOfRangeException or ArgumentOutOfRangeException)
        {
            throw new FormatException();
        }
    }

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

    private static void Check(int bytesPerPixel, int width, int height)
    {
        var longest = Graphics.MaxTextureSize;
        if (bytesPerPixel is not (2 or 4) || width < 1 || height < 1 || width > longest || height > longest || width * height > MostPixels)
            throw new FormatException();
    }

    /// <summary>None for a format that stands for nothing; then nothing is read.</summary>
    private static PackedImage? ReadImage(byte[] data, ref int offset, int size, UserSketchLayerFormat format)
    {
        if (format is not (UserSketchLayerFormat.Full or UserSketchLayerFormat.Compact)) return null;
        var start = offset;
        if (format == UserSketchLayerFormat.Compact) CompactImage.Skip(data, ref offset, size);
        else if (size <= data.Length - offset) offset += size;
        else throw new FormatException();
        return new PackedImage(data, start, offset, size, format);
    }

    private static void WriteFillings(BinaryWriter writer, CanvasFillingInfo[] fillings)
    {
        var count = Math.Min(fillings.Length, ushort.MaxValue);
        writer.Write((ushort)count);
        foreach (var filling in fillings.AsSpan(0, count))
        {
            WriteShape(writer, filling.Shape ?? []);
            writer.WriteString(filling.Pattern.IsAlive() ? filling.Pattern.Name : null);
            WriteMatrix2D(writer, filling.Matrix);
            writer.PackColor(filling.Color);
        }
    }

    private static CanvasFillingInfo[] ReadFillings(byte[] data, ref int offset)
    {
        var count = data.ReadUShort(ref offset);
        if (count > (data.Length - offset) / SmallestFilling) throw new FormatException();
        var fillings = new CanvasFillingInfo[count];
        for (var i = 0; i < count; i++)
            fillings[i] = new CanvasFillingInfo
            {
                Shape = ReadShape(data, ref offset),
                PatternName = data.ReadString(ref offset),
                Matrix = ReadMatrix2D(data, ref offset),
                Color = data.UnpackColor(ref offset),
            };
        return fillings;
    }

    private static void WriteShape(BinaryWriter writer, IList<Vector2> shape)
    {
        var count = Math.Min(shape.Count, ushort.MaxValue);
        writer.Write((ushort)count);
        for (var i = 0; i < count; i++)
        {
            writer.Write((ushort)Math.Clamp(shape[i].X, 0, ushort.MaxValue));
            writer.Write((ushort)Math.Clamp(shape[i].Y, 0, ushort.MaxValue));
        }
    }

    /// <summary>Each corner comes back in the middle of its pixel.</summary>
    private static Vector2[] ReadShape(byte[] data, ref int offset)
    {
        var count = data.ReadUShort(ref offset);
        if (count > (data.Length - offset) / 4) throw new FormatException();
        var shape = new Vector2[count];
        for (var i = 0; i < count; i++) shape[i] = new Vector2(data.ReadUShort(ref offset) + 0.5f, data.ReadUShort(ref offset) + 0.5f);
        return shape;
    }

    /// <summary>Only what moves flat pictures, row by row as it acts on columns.</summary>
    private static void WriteMatrix2D(BinaryWriter writer, Matrix4x4 matrix)
    {
        foreach (var value in (ReadOnlySpan<float>)[matrix.M11, matrix.M21, matrix.M41, matrix.M12, matrix.M22, matrix.M42]) writer.Write(value);
    }

    private static Matrix4x4 ReadMatrix2D(byte[] data, ref int offset)
    {
        var matrix = Matrix4x4.Identity;
        (matrix.M11, matrix.M21, matrix.M41) = (data.ReadFloat(ref offset), data.ReadFloat(ref offset), data.ReadFloat(ref offset));
        (matrix.M12, matrix.M22, matrix.M42) = (data.ReadFloat(ref offset), data.ReadFloat(ref offset), data.ReadFloat(ref offset));
        return matrix;
    }

    /// <summary>Halves go to the even neighbour, unlike in the engine's own conversion.</summary>
    private static Color32 ToBytes(Color color)
    {
        return new Color32(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

        static byte ToByte(float value) => (byte)MathF.Round(Numbers.Clamp01(value) * 255);
    }
}
