using Vuro.ToolKit.Painting.Topology;

namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// Three sections: islands in the simple coding, islands in the complex one, and as an octree all that neither can take.
/// Triangles and vertices are numbered on through all of them.
/// </summary>
public static partial class TrianglePacker
{
    /// <summary>The widest number that an operation can carry.</summary>
    private const int MostValueBits = 15;

    private static int[] PackEdgebreaker(BinaryWriter writer, IReadOnlyList<TopologyIsland> islands)
    {
        var order = new List<int>();
        var simple = new List<EdgebreakerOperationInfo>();
        var complex = new List<(List<EdgebreakerOperationInfo> Operations, List<int> Order)>();
        var generic = new List<TopologyIsland>();
        foreach (var island in islands)
        {
            if (EncodeEdgebreaker(island) is not { } encoded) generic.Add(island);
            else if (encoded.IsComplex) complex.Add((encoded.Operations, encoded.Order));
            else
            {
                simple.AddRange(encoded.Operations);
                order.AddRange(encoded.Order);
            }
        }

        int buffer = 0, bufferSize = 0;
        writer.Write((ushort)simple.Count);
        foreach (var operation in simple) writer.BitWrite(ref buffer, ref bufferSize, (int)operation.Type, 2);
        writer.BitFlush(ref buffer, ref bufferSize);

        writer.Write((ushort)complex.Count);
        if (complex.Count > 0)
        {
            var countBits = BitLength(complex.Max(island => island.Operations.Count));
            writer.Write((byte)countBits);
            foreach (var island in complex)
            {
                writer.BitWrite(ref buffer, ref bufferSize, island.Operations.Count, countBits);
                PackComplex(writer, ref buffer, ref bufferSize, island.Operations);
                order.AddRange(island.Order);
            }
            writer.BitFlush(ref buffer, ref bufferSize);
        }

        var triangles = new List<int>();
        foreach (var island in generic)
        {
            var first = order.Count;
            var numbers = island.Vertices.Select((vertex, i) => (vertex, first + i)).ToDictionary();
            order.AddRange(island.Vertices);
            triangles.AddRange(island.Triangles!.Select(vertex => numbers[vertex]));
        }
        writer.Write((ushort)triangles.Count);
        if (triangles.Count > 0) TrianglePackerOctree.Pack(writer, triangles.ToArray());
        return [.. order];
    }

    private static void UnpackEdgebreaker(byte[] data, ref int offset, int[] triangles)
    {
        var decoder = new EdgebreakerDecoder(triangles);
        decoder.UnpackSimple(data, ref offset, data.ReadUShort(ref offset));
        var complexCount = data.ReadUShort(ref offset);
        if (complexCount > 0)
        {
            int countBits = data[offset++], buffer = 0, bufferSize = 0;
            if (countBits > 16) throw new FormatException();
            for (; complexCount > 0; complexCount--)
            {
                var count = data.BitRead(ref offset, ref buffer, ref bufferSize, countBits);
                decoder.UnpackComplex(data, ref offset, ref buffer, ref bufferSize, count);
            }
        }
        if (data.ReadUShort(ref offset) != 0) TrianglePackerOctree.Unpack(data, ref offset, triangles, decoder.Position);
    }

    /// <summary>None for an island that this coding cannot take.</summary>
    private static (List<EdgebreakerOperationInfo> Operations, bool IsComplex, List<int> Order)? EncodeEdgebreaker(TopologyIsland island)
    {
        if (island.Adjacency is not { } adjacency) return null;
        try
        {
            var encoded = EdgebreakerEncoder.Encode(island.Triangles!, adjacency);
            var canBePacked = encoded.Operations.TrueForAll(operation =>
                operation.Type != EdgebreakerOperation.Handle && BitLength(operation.Offset) <= MostValueBits);
            return canBePacked ? encoded : null;
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            return null;
        }
    }

    private static void PackComplex(BinaryWriter writer, ref int buffer, ref int bufferSize, List<EdgebreakerOperationInfo> operations)
    {
        var valueBits = BitLength(operations.Max(operation => operation.Offset));
        writer.BitWrite(ref buffer, ref bufferSize, valueBits, 4);
        foreach (var operation in operations)
        {
            writer.BitWrite(ref buffer, ref bufferSize, (int)operation.Type, 3);
            if (operation.Type == EdgebreakerOperation.Hole) writer.BitWrite(ref buffer, ref bufferSize, operation.Offset, valueBits);
        }
    }

    private static int BitLength(int value) => 32 - BitOperations.LeadingZeroCount((uint)value);
}
