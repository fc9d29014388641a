namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Files come from outside: a number counts only when the file is long enough for what it announces.</summary>
internal static class CheckedReading
{
    private const int SmallestTile = 2, LargestTile = 4096;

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

    public static int ReadTileSize(this BinaryReader reader)
    {
        var size = reader.ReadInt32();
        return size is >= SmallestTile and <= LargestTile ? size : throw new InvalidDataException($"No canvas has tiles of {size} pixels.");
    }

    public static Int2D ReadTile(this BinaryReader reader) => new(reader.ReadInt16(), reader.ReadInt16());

    public static void WriteTile(this BinaryWriter writer, Int2D tile)
    {
        writer.Write((short)tile.X);
        writer.Write((short)tile.Y);
    }
}
