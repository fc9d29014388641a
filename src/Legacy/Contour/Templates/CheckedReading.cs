namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Counts from a file, believed only when the file is long enough for them.</summary>
internal static class CheckedReading
{
    public static int ReadCount(this BinaryReader reader, int sizeOfOne)
    {
        var count = reader.ReadInt32();
        if (count < 0) throw new InvalidDataException($"There cannot be {count} entries.");
        reader.Expect(count, sizeOfOne);
        return count;
    }

    /// <summary>Fails when the file is too short for so many entries, before anybody takes memory for them.</summary>
    public static void Expect(this BinaryReader reader, long count, int sizeOfOne)
    {
        var left = reader.BaseStream.Length - reader.BaseStream.Position;
        if (count > left / sizeOfOne) throw new EndOfStreamException($"{left} bytes are too few for {count} entries.");
    }
}
