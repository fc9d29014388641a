namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// A delta run begins with the width of its differences. Every vertex is a difference of that width or, where that is
/// too narrow, an absolute place; one bit of each tells which kind the next one is.
/// </summary>
public static partial class VertexPacker
{
    private static int RangeBits(VertexPackFormat format) => format switch
    {
        VertexPackFormat.Delta16Bit => 16,
        VertexPackFormat.Delta12Bit => 12,
        VertexPackFormat.Delta8Bit => 8,
        _ => 0,
    };

    /// <summary>The delta run when it is shorter than the fixed format of the same precision; else that format is taken.</summary>
    private static byte[]? SelectOptimalFormat(ReadOnlySpan<Vector2> uvs, ref VertexPackFormat packFormat)
    {
        var rangeBits = RangeBits(packFormat);
        if (rangeBits == 0) return null;
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        PackDelta(writer, uvs, rangeBits);
        if (stream.Length * 8 < rangeBits * uvs.Length * 2) return stream.ToArray();
        packFormat -= VertexPackFormat.Delta16Bit - VertexPackFormat.Fixed16Bit;
        return null;
    }

    private static void PackDelta(BinaryWriter writer, ReadOnlySpan<Vector2> uvs, int rangeBits)
    {
        var (u, v, widths) = PrepareDeltaData(uvs, rangeBits);
        var deltaBits = FindBestDeltaRange(widths, rangeBits);
        writer.Write((byte)deltaBits);
        int buffer = 0, bufferSize = 0;
        var isAbsolute = true;
        for (var i = 0; i < uvs.Length; i++)
        {
            var isNextAbsolute = i < uvs.Length - 1 && widths[i + 1] > deltaBits;
            var bits = isAbsolute ? rangeBits : deltaBits;
            var (first, second) = isAbsolute ? (u[i], v[i])
                : (u[i] - u[i - 1] + (1 << deltaBits - 1), v[i] - v[i - 1] + (1 << deltaBits - 1));
            writer.BitWrite(ref buffer, ref bufferSize, first, bits);
            writer.BitWrite(ref buffer, ref bufferSize, second + (isNextAbsolute ? 1 << bits : 0), bits + 1);
            isAbsolute = isNextAbsolute;
        }
        writer.BitFlush(ref buffer, ref bufferSize);
    }

    private static void UnpackDelta(byte[] data, ref int offset, Vector2[] uvs, int rangeBits)
    {
        var deltaBits = data[offset++];
        if (deltaBits < 1 || deltaBits > rangeBits) throw new FormatException();
        var step = 1f / ((1 << rangeBits) - 1);
        int buffer = 0, bufferSize = 0, u = 0, v = 0;
        var isAbsolute = true;
        for (var i = 0; i < uvs.Length; i++)
        {
            var bits = isAbsolute ? rangeBits : deltaBits;
            var first = data.BitRead(ref offset, ref buffer, ref bufferSize, bits);
            var second = data.BitRead(ref offset, ref buffer, ref bufferSize, bits + 1);
            var value = second & (1 << bits) - 1;
            (u, v) = isAbsolute ? (first, value) : (u + first - (1 << deltaBits - 1), v + value - (1 << deltaBits - 1));
            isAbsolute = second >> bits != 0;
            uvs[i] = new Vector2(u, v) * step;
        }
    }

    /// <summary>The codes of all coordinates, and how many bits each vertex's difference from the one before takes.</summary>
    private static (int[] U, int[] V, int[] Widths) PrepareDeltaData(ReadOnlySpan<Vector2> uvs, int rangeBits)
    {
        float range = (1 << rangeBits) - 1;
        var (u, v, widths) = (new int[uvs.Length], new int[uvs.Length], new int[uvs.Length]);
        for (var i = 0; i < uvs.Length; i++)
        {
            (u[i], v[i]) = ((int)(uvs[i].X * range + 0.5f), (int)(uvs[i].Y * range + 0.5f));
            widths[i] = i == 0 ? rangeBits
                : Math.Min(rangeBits, Math.Max(CalculateRangeBits(u[i] - u[i - 1]), CalculateRangeBits(v[i] - v[i - 1])));
        }
        return (u, v, widths);
    }

    /// <summary>The width at which all vertices together take the fewest bits.</summary>
    private static int FindBestDeltaRange(int[] widths, int rangeBits)
    {
        var (best, bestCost) = (rangeBits, rangeBits * widths.Length);
        for (var bits = 1; bits <= rangeBits; bits++)
        {
            var fitting = widths.Count(width => width <= bits);
            var cost = bits * fitting + rangeBits * (widths.Length - fitting);
            if (cost < bestCost) (best, bestCost) = (bits, cost);
        }
        return best;
    }

    /// <summary>Bits of a number with its sign.</summary>
    private static int CalculateRangeBits(int delta) => 33 - BitOperations.LeadingZeroCount((uint)(delta ^ delta >> 31));
}
