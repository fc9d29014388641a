namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// The short form of a distance texture. For each channel it tells where the first stored pixel is, then in turn how
/// many values follow and how many pixels to skip; skipped ones lie on the same side as the value before them.
/// </summary>
internal static class SdfEdges
{
    private const int Channels = 3, LongestRun = 127, HasValues = 0x80, Edge = 128;

    public static void Pack(BinaryWriter writer, int width, int height, ReadOnlySpan<byte> pixels, int softness)
    {
        var edges = DetectEdges(width, height, pixels);
        for (; softness > 0; softness--) edges = Widen(edges, width);
        for (var channel = 0; channel < Channels; channel++)
        {
            var spans = FindSpans(edges, channel);
            WriteStart(writer, pixels.Length, spans.Count > 0 ? spans[0].Start : pixels.Length);
            if (spans.Count == 0) continue;
            var position = spans[0].Start;
            foreach (var (start, end) in spans)
            {
                for (var skip = start - position; skip > 0; skip -= LongestRun) writer.Write((byte)Math.Min(skip, LongestRun));
                for (position = start; position < end;)
                {
                    var count = Math.Min(end - position, LongestRun);
                    writer.Write((byte)(count | HasValues));
                    for (; count > 0; count--) writer.Write(pixels[position++ * Channels + channel]);
                }
            }
            writer.Write((byte)0);
        }
    }

    public static void Unpack(byte[] data, ref int offset, Span<byte> pixels)
    {
        for (var channel = 0; channel < Channels; channel++)
        {
            var start = pixels.Length < 65536 ? data.ReadUShort(ref offset) : data.ReadInt(ref offset);
            if (start == pixels.Length) continue;
            if (start < 0 || start >= pixels.Length / Channels) throw new FormatException();
            var position = start * Channels + channel;
            for (int record; (record = data[offset++]) != 0;)
            {
                var isInside = position >= Channels && pixels[position - Channels] >= Edge;
                for (var count = record & LongestRun; count > 0; count--, position += Channels)
                    if (record >= HasValues) pixels[position] = data[offset++];
                    else if (isInside) pixels[position] = 255;
                    else if (position >= pixels.Length) throw new FormatException();
            }
        }
    }

    /// <summary>True when every pixel is on the same side of the edge in both pictures.</summary>
    public static bool HaveSameSides(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b)
    {
        for (var i = 0; i < a.Length; i++)
            if (((a[i] ^ b[i]) & Edge) != 0) return false;
        return true;
    }

    /// <summary>For each pixel a bit for every channel that changes sides within a square of four around it.</summary>
    private static byte[] DetectEdges(int width, int height, ReadOnlySpan<byte> pixels)
    {
        var edges = new byte[width * height];
        for (var y = 0; y < height - 1; y++)
            for (var x = 0; x < width - 1; x++)
                for (var channel = 0; channel < Channels; channel++)
                {
                    var pixel = x + y * width;
                    var at = pixel * Channels + channel;
                    var above = at + width * Channels;
                    var inside = (pixels[at] >> 7) + (pixels[at + Channels] >> 7) + (pixels[above] >> 7) + (pixels[above + Channels] >> 7);
                    if (inside is 0 or 4) continue;
                    var bit = (byte)(1 << channel);
                    edges[pixel] |= bit;
                    edges[pixel + 1] |= bit;
                    edges[pixel + width] |= bit;
                    edges[pixel + width + 1] |= bit;
                }
        return edges;
    }

    /// <summary>Adds the pixels on all four sides.</summary>
    private static byte[] Widen(byte[] edges, int width)
    {
        var wider = (byte[])edges.Clone();
        for (var i = 0; i < edges.Length; i++)
        {
            if (i % width > 0) wider[i] |= edges[i - 1];
            if (i % width < width - 1) wider[i] |= edges[i + 1];
            if (i >= width) wider[i] |= edges[i - width];
            if (i < edges.Length - width) wider[i] |= edges[i + width];
        }
        return wider;
    }

    private static List<(int Start, int End)> FindSpans(byte[] edges, int channel)
    {
        var spans = new List<(int, int)>();
        for (var i = 0; i < edges.Length; i++)
        {
            if ((edges[i] >> channel & 1) == 0) continue;
            var start = i;
            while (i < edges.Length && (edges[i] >> channel & 1) != 0) i++;
            spans.Add((start, i));
        }
        return spans;
    }

    private static void WriteStart(BinaryWriter writer, int size, int start)
    {
        if (size < 65536) writer.Write((ushort)start);
        else writer.Write(start);
    }
}
