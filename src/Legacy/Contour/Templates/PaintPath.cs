/*
 * Keeps a line of points and stores it as one byte for the closed flag, a count, and two floats
 * for each point. An empty line thus takes 5 bytes, the least size that ContourMetadata reckons
 * for a path.
 */
namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>A line that the hint hand follows; its points run from 0 to 1 over the part's rectangle.</summary>
[Serializable]
public class PaintPath
{
    /// <summary>The line is closed.</summary>
    public bool looped;

    public List<Vector2> Points = [];

    public PaintPath() { }

    /// <summary>
    /// Keeps the given list itself, so later changes to it show here too.
    /// </summary>
    public PaintPath(List<Vector2> points, bool looped) => (Points, this.looped) = (points, looped);

    public static PaintPath ReadNew(BinaryReader reader)
    {
        var path = new PaintPath();
        path.Read(reader);
        return path;
    }

    public void Read(BinaryReader reader)
    {
        looped = reader.ReadByte() != 0;
        // Checks that 8 bytes for each point are left before the list is made.
        var count = reader.ReadCount(sizeOfOne: 8);
        Points = new List<Vector2>(count);
        for (var i = 0; i < count; i++) Points.Add(new Vector2(reader.ReadSingle(), reader.ReadSingle()));
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(looped);
        writer.Write(Points.Count);
        foreach (var point in Points)
        {
            writer.Write(point.X);
            writer.Write(point.Y);
        }
    }
}
