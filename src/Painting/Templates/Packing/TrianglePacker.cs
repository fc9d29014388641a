using Vuro.ToolKit.Painting.Topology;

namespace Vuro.ToolKit.Painting.Packing;

/// <summary>The triangles of a template's mesh.</summary>
public static partial class TrianglePacker
{
    public const int MaxTriangleCount = 65535;

    /// <summary>The largest mesh whose indices fit into one byte.</summary>
    private const int SmallMesh = 256;

    /// <summary>Returns the mesh's vertices in their new order when the format changes that, else none.</summary>
    /// <param name="vertexCount">Of the vertex block, whose reader chooses the width of plain indices by it.</param>
    public static int[]? Pack(BinaryWriter writer, IReadOnlyList<TopologyIsland> islands, int vertexCount, TrianglePackFormat packFormat)
    {
        var regions = islands.SelectMany(island => island.Regions).ToList();
        if (regions.Any(region => region.Submesh != 0)) throw new ArgumentException("Mesh has > 1 submeshes");
        var triangles = regions.SelectMany(region => region.Triangles).ToArray();
        if (triangles.Length / 3 > MaxTriangleCount) throw new ArgumentException($"Mesh has > {MaxTriangleCount} triangles");
        if (triangles.Length == 0) throw new ArgumentException("Mesh has 0 triangles");
        writer.Write((ushort)(triangles.Length / 3));
        writer.Write((byte)packFormat);
        switch (packFormat)
        {
            case TrianglePackFormat.Fixed:
                foreach (var index in triangles)
                    if (vertexCount > SmallMesh) writer.Write((ushort)index);
                    else writer.Write((byte)index);
                break;
            case TrianglePackFormat.Octree:
                TrianglePackerOctree.Pack(writer, triangles);
                break;
            case TrianglePackFormat.Edgebreaker:
                return PackEdgebreaker(writer, islands);
        }
        return null;
    }

    public static int[] Unpack(byte[] data, ref int offset, int vertexCount)
    {
        var count = data.ReadUShort(ref offset);
        if (count == 0) throw new FormatException();
        var format = (TrianglePackFormat)data[offset++];
        var triangles = new int[count * 3];
        switch (format)
        {
            case TrianglePackFormat.Fixed:
                for (var i = 0; i < triangles.Length; i++)
                    triangles[i] = vertexCount > SmallMesh ? data.ReadUShort(ref offset) : data[offset++];
                break;
            case TrianglePackFormat.Octree:
                TrianglePackerOctree.Unpack(data, ref offset, triangles, 0);
                break;
            case TrianglePackFormat.Edgebreaker:
                UnpackEdgebreaker(data, ref offset, triangles);
                break;
            default:
                throw new FormatException($"Unrecognized TrianglePackFormat: {format}");
        }
        if (triangles.Max() >= vertexCount) throw new FormatException();
        return triangles;
    }
}

public enum TrianglePackFormat : byte
{
    /// <summary>Plain indices.</summary>
    Fixed = 0,

    /// <summary>The triangles as points in a cube of indices; loses their order.</summary>
    Octree = 1,

    /// <summary>Steps from triangle to triangle, two or three bits each; also numbers the vertices anew.</summary>
    Edgebreaker = 2,
}
