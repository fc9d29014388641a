/*
 * Keeps an outline point with its weight and stores it as three 32-bit integers, the 12 bytes that
 * ContourMetadata reckons for each point.
 */
namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>A place on the outline, in cells of the reference map.</summary>
[Serializable]
public struct ContourPoint(int x, int y, int weight)
{
    public int x = x, y = y, weight = weight;

    public static ContourPoint ReadNew(BinaryReader reader)
    {
        var point = new ContourPoint();
        point.Read(reader);
        return point;
    }

    /// <summary>
    /// The reads run from left to right, in the order of Write.
    /// </summary>
    public void Read(BinaryReader reader) => (x, y, weight) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());

    public readonly void Write(BinaryWriter writer)
    {
        writer.Write(x);
        writer.Write(y);
        writer.Write(weight);
    }
}
