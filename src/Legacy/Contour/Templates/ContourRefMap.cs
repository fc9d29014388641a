using System.Runtime.InteropServices;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// A coarse map over a part. Each cell names the cell of the outline that counts as painted when something is painted
/// here, by its index, and flags for neighbours of that cell that count as well.
/// </summary>
public class ContourRefMap : Pixmap<int>
{
    public const int BIT_ID_MASK = 0x00FFFFFF;

    /// <summary>Also the cell to the left, right, below, above, and then the four at the corners.</summary>
    public const int BIT_NB0 = unchecked((int)0x80000000), BIT_NB1 = 0x40000000, BIT_NB2 = 0x20000000, BIT_NB3 = 0x10000000,
        BIT_NB4 = 0x08000000, BIT_NB5 = 0x04000000, BIT_NB6 = 0x02000000, BIT_NB7 = 0x01000000;

    /// <summary>States of a map that is still being made.</summary>
    public const int BIT_CONTOUR = unchecked((int)0x80000000), BIT_PAINTED = 0x40000000, BIT_INSIDE = 0x20000000,
        BIT_ACCOUNTED = 0x20000000, BIT_MASK = 0x1FFFFFFF;

    public ContourRefMap() { }

    /// <summary>Shares the cells of another map.</summary>
    public ContourRefMap(Pixmap<int> cells) : base(cells) { }

    /// <summary>Null where the file says that there is no map.</summary>
    public static ContourRefMap? ReadNew(BinaryReader reader)
    {
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        if (width <= 0 || height <= 0) return null;
        var map = new ContourRefMap();
        map.ReadCells(reader, width, height);
        return map;
    }

    public void Read(BinaryReader reader) => ReadCells(reader, reader.ReadInt32(), reader.ReadInt32());

    public void Write(BinaryWriter writer)
    {
        writer.Write(Width);
        writer.Write(Height);
        foreach (var cell in Pixels.AsSpan(0, Count)) writer.Write(cell);
    }

    private void ReadCells(BinaryReader reader, int width, int height)
    {
        if (width < 0 || height < 0) throw new InvalidDataException($"No map is {width} x {height} cells large.");
        reader.Expect((long)width * height, sizeof(int));
        Initialize(width, height);
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(Pixels.AsSpan()));
    }
}
