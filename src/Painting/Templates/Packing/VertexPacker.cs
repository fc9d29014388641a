namespace Vuro.ToolKit.Painting.Packing;

/// <summary>The vertices of a template's mesh, stored as texture coordinates; their places follow from the template's rectangle.</summary>
public static partial class VertexPacker
{
    public const int MaxVertexCount = 65535;

    private const float Step12 = 0.00024420026f, Step8 = 0.003921569f;

    /// <summary>Writes the coordinates, all from 0 to 1. A delta format that would save nothing gives way to the fixed one.</summary>
    public static void Pack(BinaryWriter writer, ReadOnlySpan<Vector2> uvs, VertexPackFormat packFormat)
    {
        if (uvs.Length > MaxVertexCount) throw new ArgumentException($"Mesh has > {MaxVertexCount} vertices");
        if (uvs.Length == 0) throw new ArgumentException("Mesh has 0 vertices");
        var delta = SelectOptimalFormat(uvs, ref packFormat);
        writer.Write((ushort)uvs.Length);
        writer.Write((byte)packFormat);
        if (delta != null) writer.Write(delta);
        else
            foreach (var uv in uvs) WriteFixed(writer, uv, packFormat);
    }

    public static (Vector3[] Vertices, Vector2[] Uvs) Unpack(byte[] data, ref int offset, Rect rect)
    {
        var count = data.ReadUShort(ref offset);
        if (count == 0) throw new FormatException();
        var format = (VertexPackFormat)data[offset++];
        var uvs = new Vector2[count];
        if (format > VertexPackFormat.Delta8Bit) throw new FormatException($"Unrecognized VertexPackFormat: {format}");
        if (format >= VertexPackFormat.Delta16Bit) UnpackDelta(data, ref offset, uvs, RangeBits(format));
        else
            for (var i = 0; i < count; i++) uvs[i] = ReadFixed(data, ref offset, format);
        var vertices = new Vector3[count];
        for (var i = 0; i < count; i++) vertices[i] = new Vector3(uvs[i] * rect.Size + rect.Min, 0);
        return (vertices, uvs);
    }

    private static void WriteFixed(BinaryWriter writer, Vector2 uv, VertexPackFormat format)
    {
        switch (format)
        {
            case VertexPackFormat.Fixed16Bit:
                writer.WriteUShort01(uv.X);
                writer.WriteUShort01(uv.Y);
                break;
            case VertexPackFormat.Fixed12Bit:
                writer.PackUv(uv, 0, 1);
                break;
            case VertexPackFormat.Fixed8Bit:
                writer.WriteByte01(uv.X);
                writer.WriteByte01(uv.Y);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(format), format, null);
        }
    }

    private static Vector2 ReadFixed(byte[] data, ref int offset, VertexPackFormat format)
    {
        switch (format)
        {
            case VertexPackFormat.Fixed16Bit:
                return new Vector2(data.ReadUShort01(ref offset), data.ReadUShort01(ref offset));
            case VertexPackFormat.Fixed12Bit:
                return data.ReadUvCodes(ref offset) * Step12;
            default:
                return new Vector2(data[offset++], data[offset++]) * Step8;
        }
    }
}

/// <summary>How exactly vertices are stored: each alone, or as its difference from the one before.</summary>
public enum VertexPackFormat : byte
{
    Fixed16Bit = 0,
    Fixed12Bit = 1,
    Fixed8Bit = 2,
    Delta16Bit = 3,
    Delta12Bit = 4,
    Delta8Bit = 5,
}
