namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// Takes the three indices of each triangle for a point in a cube and stores which eighths of the cube, and of those
/// again, hold any. Equal triangles become one.
/// </summary>
public static class TrianglePackerOctree
{
    /// <summary>As many as the indices of the largest mesh have.</summary>
    private const int MostLevels = 16;

    public static void Pack(BinaryWriter writer, ReadOnlySpan<int> triangles)
    {
        var points = new List<(int X, int Y, int Z)>();
        var largest = 0;
        for (var i = 0; i < triangles.Length; i += 3) points.Add((triangles[i], triangles[i + 1], triangles[i + 2]));
        foreach (var index in triangles) largest = Math.Max(largest, index);
        var levels = 0;
        while (1 << levels < largest + 1) levels++;
        writer.Write((byte)levels);
        WriteNode(writer, points, 1 << levels >> 1);
    }

    /// <summary>Fills in triangles from an index on and returns the index after the last.</summary>
    public static int Unpack(byte[] data, ref int offset, int[] triangles, int start)
    {
        var levels = data[offset++];
        if (levels > MostLevels) throw new FormatException();
        ReadNode(data, ref offset, triangles, ref start, 1 << levels >> 1, (0, 0, 0));
        return start;
    }

    private static void WriteNode(BinaryWriter writer, List<(int X, int Y, int Z)> points, int half)
    {
        var children = new List<(int, int, int)>?[8];
        var mask = 0;
        foreach (var (x, y, z) in points)
        {
            var (right, up, far) = (x >= half, y >= half, z >= half);
            var child = (right ? 1 : 0) | (up ? 2 : 0) | (far ? 4 : 0);
            mask |= 1 << child;
            (children[child] ??= []).Add((right ? x - half : x, up ? y - half : y, far ? z - half : z));
        }
        writer.Write((byte)mask);
        if (half <= 1) return;
        foreach (var child in children)
            if (child != null) WriteNode(writer, child, half / 2);
    }

    private static void ReadNode(byte[] data, ref int offset, int[] triangles, ref int position, int half, (int X, int Y, int Z) corner)
    {
        var mask = data[offset++];
        for (var child = 0; child < 8; child++)
        {
            if ((mask >> child & 1) == 0) continue;
            var (x, y, z) = (corner.X + half * (child & 1), corner.Y + half * (child >> 1 & 1), corner.Z + half * (child >> 2));
            if (half > 1)
            {
                ReadNode(data, ref offset, triangles, ref position, half / 2, (x, y, z));
                continue;
            }
            triangles[position] = x;
            triangles[position + 1] = y;
            triangles[position + 2] = z;
            position += 3;
        }
    }
}
