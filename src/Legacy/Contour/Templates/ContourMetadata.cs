namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>What the program must know of a part to follow its painting: how much there is to paint, and where.</summary>
public class ContourMetadata
{
    /// <summary>What counts as the whole.</summary>
    public int TotalWeight, TotalCount;

    /// <summary>The usual radius of a brush, as a share of the painting's smaller side.</summary>
    public float AverageRadius;

    public ContourRefMap? RefMap;

    /// <summary>The outline in the order in which it is drawn.</summary>
    public List<ContourPoint>? Points;

    public List<PaintPath>? PaintPaths;

    public static ContourMetadata FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var metadata = new ContourMetadata();
        metadata.Read(reader);
        return metadata;
    }

    public void Read(BinaryReader reader)
    {
        TotalWeight = reader.ReadInt32();
        TotalCount = reader.ReadInt32();
        AverageRadius = reader.ReadSingle();
        RefMap = ContourRefMap.ReadNew(reader);
        Points = ReadList(reader, sizeOfOne: 12, ContourPoint.ReadNew);
        PaintPaths = ReadList(reader, sizeOfOne: 5, PaintPath.ReadNew);
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(TotalWeight);
        writer.Write(TotalCount);
        writer.Write(AverageRadius);
        (RefMap ?? new ContourRefMap()).Write(writer);
        writer.Write(Points?.Count ?? 0);
        foreach (var point in Points ?? []) point.Write(writer);
        writer.Write(PaintPaths?.Count ?? 0);
        foreach (var path in PaintPaths ?? []) path.Write(writer);
    }

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        Write(writer);
        writer.Flush();
        return stream.ToArray();
    }

    public void Save(string path) => File.WriteAllBytes(path, ToBytes());

    public void Dispose() => (RefMap, Points) = (null, null);

    private static List<T> ReadList<T>(BinaryReader reader, int sizeOfOne, Func<BinaryReader, T> readOne)
    {
        var count = reader.ReadCount(sizeOfOne);
        var list = new List<T>(count);
        for (var i = 0; i < count; i++) list.Add(readOne(reader));
        return list;
    }
}
