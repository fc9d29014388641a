namespace Vuro.ToolKit.Painting;

/// <summary>
/// Images with their zeros counted instead of written: runs of zeros and of plain bytes take turns, zeros first, each with
/// its length in front, until the image is full.
/// </summary>
public static class CompactImage
{
    /// <summary>A shorter gap costs less as plain bytes than the two lengths that would replace it.</summary>
    private static ReadOnlySpan<byte> ShortestGap => [0, 0, 0];

    public static void EncodeCompact(BinaryWriter writer, ReadOnlySpan<byte> image)
    {
        while (!image.IsEmpty)
        {
            var zeros = image.IndexOfAnyExcept((byte)0);
            if (zeros < 0) zeros = image.Length;
            writer.Write7BitEncodedInt(zeros);
            image = image[zeros..];
            if (image.IsEmpty) return;

            var plain = image.IndexOf(ShortestGap);
            if (plain < 0) plain = image.Length;
            writer.Write7BitEncodedInt(plain);
            writer.Write(image[..plain]);
            image = image[plain..];
        }
    }

    /// <summary>Unpacks an image and moves the offset behind it.</summary>
    /// <param name="image">As long as the image; all of it is written.</param>
    /// <exception cref="FormatException">The data ends early or says more than fits.</exception>
    public static void DecodeCompact(ReadOnlySpan<byte> data, ref int offset, Span<byte> image)
    {
        for (var isZeros = true; !image.IsEmpty; isZeros = !isZeros)
        {
            var length = ReadLength(data, ref offset);
            if (isZeros)
            {
                length = Math.Min(length, image.Length);
                image[..length].Clear();
            }
            else
            {
                if (length > image.Length || length > data.Length - offset) throw new FormatException();
                data.Slice(offset, length).CopyTo(image);
                offset += length;
            }
            image = image[length..];
        }
    }

    /// <summary>Moves the offset behind an image of that size without unpacking it, but with the same checks.</summary>
    public static void Skip(ReadOnlySpan<byte> data, ref int offset, int size)
    {
        for (var isZeros = true; size > 0; isZeros = !isZeros)
        {
            var length = ReadLength(data, ref offset);
            if (!isZeros)
            {
                if (length > size || length > data.Length - offset) throw new FormatException();
                offset += length;
            }
            size -= Math.Min(length, size);
        }
    }

    private static int ReadLength(ReadOnlySpan<byte> data, ref int offset)
    {
        var length = 0L;
        for (var shift = 0; shift < 35; shift += 7)
        {
            if (offset >= data.Length) throw new FormatException();
            var part = data[offset++];
            length |= (long)(part & 0x7F) << shift;
            if (part < 0x80) return length <= int.MaxValue ? (int)length : throw new FormatException();
        }
        throw new FormatException();
    }
}
