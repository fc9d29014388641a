namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// Stores how the triangles of one manifold island hang together, in two or three bits each. The vertices are numbered anew, in the
/// order in which the triangles are visited.
/// </summary>
public static class TrianglePackerEdgebreaker
{
    private const int ValueSizeBits = 4;

    /// <summary>The widest number that an operation can carry.</summary>
    public const int MostValueBits = (1 << ValueSizeBits) - 1;

    /// <summary>The operations that build the island, and its vertices in their new order.</summary>
    /// <param name="adjacency">From <see cref="Topology.TriangleAdjacency.Build"/>; it is written over.</param>
    /// <returns>Kinds has a bit for each <see cref="EdgebreakerOperation"/> that occurs. The complex ones need the coding of that name.</returns>
    /// <exception cref="ArgumentException">The triangles are no manifold island.</exception>
    public static (int Kinds, bool IsComplex, List<EdgebreakerOperationInfo> Operations, List<int> VertexOrder) Encode(int[] triangles, int[] adjacency) =>
        EdgebreakerEncoder.Encode(triangles, adjacency);

    /// <summary>Two bits for each operation. Several islands can follow one another in one run of bits.</summary>
    public static void PackSimple(BinaryWriter writer, ref int buffer, ref int bufferSize, IReadOnlyCollection<EdgebreakerOperationInfo> operations)
    {
        foreach (var operation in operations) writer.BitWrite(ref buffer, ref bufferSize, (int)operation.Type, 2);
    }

    /// <summary>Three bits for each operation, and the numbers of holes and handles.</summary>
    public static void PackComplex(BinaryWriter writer, ref int buffer, ref int bufferSize, IReadOnlyCollection<EdgebreakerOperationInfo> operations)
    {
        var valueBits = operations.Max(static operation => operation.ValueBits);
        if (valueBits > MostValueBits) throw new ArgumentException($"Edgebreaker: a number has > {MostValueBits} bits");
        writer.BitWrite(ref buffer, ref bufferSize, valueBits, ValueSizeBits);
        foreach (var operation in operations)
        {
            writer.BitWrite(ref buffer, ref bufferSize, (int)operation.Type, 3);
            if (operation.Type < EdgebreakerOperation.Hole) continue;
            writer.BitWrite(ref buffer, ref bufferSize, operation.Offset, valueBits);
            if (operation.Type != EdgebreakerOperation.Handle) continue;
            writer.BitWrite(ref buffer, ref bufferSize, operation.Offset2, valueBits);
            writer.BitWrite(ref buffer, ref bufferSize, operation.Depth, valueBits);
        }
    }

    /// <summary>Builds the triangles of islands in the simple coding.</summary>
    /// <param name="position">Where the next triangle is written, in indices.</param>
    /// <param name="vertexCount">The number of the next vertex.</param>
    public static void UnpackSimple(byte[] data, ref int offset, ref int buffer, ref int bufferSize, int operationCount,
        int[] triangles, ref int position, ref int vertexCount)
    {
        var decoder = new EdgebreakerDecoder(triangles, position, vertexCount);
        decoder.UnpackSimple(data, ref offset, ref buffer, ref bufferSize, operationCount);
        (position, vertexCount) = (decoder.Position, decoder.VertexCount);
    }

    /// <summary>Builds the triangles of one island in the complex coding.</summary>
    /// <inheritdoc cref="UnpackSimple"/>
    public static void UnpackComplex(byte[] data, ref int offset, ref int buffer, ref int bufferSize, int operationCount,
        int[] triangles, ref int position, ref int vertexCount)
    {
        var decoder = new EdgebreakerDecoder(triangles, position, vertexCount);
        decoder.UnpackComplex(data, ref offset, ref buffer, ref bufferSize, operationCount);
        (position, vertexCount) = (decoder.Position, decoder.VertexCount);
    }
}
