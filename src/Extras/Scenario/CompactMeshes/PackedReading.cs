using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.SvgComponentsAndCompressor;

internal static class PackedReading
{
    private const int WidestValue = 25;

    /// <summary>A number of things: two bytes, of which half the range is no number.</summary>
    public static int ReadCount(this byte[] bytes, ref int cursor)
    {
        var count = (short)bytes.ReadUShort(ref cursor);
        return count >= 0 ? count : throw new FormatException($"a count of {count} stands before byte {cursor}");
    }

    /// <summary>Values of so many bits each, up to the end of a byte.</summary>
    public static int[] ReadPacked(this byte[] bytes, ref int cursor, int count, int width)
    {
        if (width > WidestValue) throw new FormatException($"values of {width} bits stand before byte {cursor}");
        var values = new int[count];
        var (buffer, bufferSize) = (0, 0);
        for (var i = 0; i < count; i++) values[i] = bytes.BitRead(ref cursor, ref buffer, ref bufferSize, width);
        return values;
    }
}
