/*
 * Packs a vector picture into bytes and builds it again from them. Both directions go down the
 * same way, from the picture through its parts and layers to shapes, edges and pen lines. The
 * fields carry no tags, so their order alone gives them meaning, and a change on one side needs
 * the same change on the other. Write derives the step for coordinates from the whole picture and
 * passes it down; Read takes it from the head of the file before it reads any point.
 */
using System.Text;

namespace Vuro.Engine;

/// <summary>
/// The packed form of a <see cref="VectorPicture"/>: little-endian; points as 16-bit steps of a size that the file names,
/// texts with their length before them. Everything is checked on the way in.
/// </summary>
internal static class VectorPictureFile
{
    private const uint Mark = 0x54434556; // "VECT"
    /// <summary>
    /// Read accepts just this number, so a changed layout needs a new one, or files of the old
    /// layout would be misread.
    /// </summary>
    private const byte Version = 2;

    /// <summary>The steps in which the room inside an edge is stored, in the picture's units; more than 127 of them make no difference.</summary>
    private const float RoomStep = 0.1f;

    /// <summary>
    /// The top bit of the byte kept for each edge point; the seven bits below it hold the room in
    /// steps, 0 to 127.
    /// </summary>
    private const byte Covered = 128;

    /// <summary>
    /// Counts are cast with a check, so a picture too large for its fields ends in an
    /// OverflowException instead of a wrapped number.
    /// </summary>
    public static byte[] Write(VectorPicture picture)
    {
        using var memory = new MemoryStream();
        using var file = new BinaryWriter(memory);
        file.Write(Mark);
        file.Write(Version);
        foreach (var number in (float[])[picture.Sheet.X, picture.Sheet.Y, picture.Sheet.Width, picture.Sheet.Height]) file.Write(number);
        var shapes = picture.Parts.SelectMany(p => p.Layers).SelectMany(l => l.Shapes);
        // The largest distance from zero on either axis, over edges and pen lines alike. Without
        // any points it is 1, since Max fails on an empty sequence and the step must be above
        // zero.
        var reach = shapes.SelectMany(s => s.Edges.SelectMany(e => e.Points).Concat(s.Lines.SelectMany(l => l.Points))).Select(p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y))).DefaultIfEmpty(1).Max();
        // The farthest coordinate lands on 32767. With a reach of 327.67 a step is about 0.01, and
        // 12.34 is stored as 1234.
        var step = reach / short.MaxValue;
        file.Write(step);
        file.Write(checked((ushort)picture.Parts.Count));
        foreach (var part in picture.Parts)
        {
            file.Write(part.Name);
            // Signed, because -1 stands for a part that no other carries.
            file.Write(checked((short)part.Parent));
            file.Write(part.Pivot.X);
            file.Write(part.Pivot.Y);
            file.Write(part.IsShown);
            file.Write(checked((byte)part.Notes.Count));
            foreach (var (name, text) in part.Notes)
            {
                file.Write(name);
                file.Write(text);
            }
            file.Write(checked((ushort)part.Layers.Count));
            foreach (var layer in part.Layers) Write(file, layer, step);
        }
        return memory.ToArray();
    }

    private static void Write(BinaryWriter file, VectorLayer layer, float step)
    {
        file.Write(layer.Name);
        file.Write(checked((ushort)layer.Depth));
        file.Write(checked((ushort)layer.Shapes.Count));
        foreach (var shape in layer.Shapes)
        {
            // The pen lines are not among these three; they follow after the triangles.
            var (color, edges, triangles) = shape;
            file.Write([color.R, color.G, color.B, color.A]);
            file.Write(checked((ushort)edges.Count));
            foreach (var edge in edges)
            {
                Write(file, edge.Points, step);
                // No count is written, as the reader takes that of the points before it. A room of
                // 2.55 is cut to 25 steps, and a covered edge makes that 153. Capping at 127 keeps
                // large rooms out of the top bit.
                for (var i = 0; i < edge.Room.Length; i++) file.Write((byte)((int)MathF.Min(edge.Room[i] / RoomStep, Covered - 1) | (edge.IsCovered[i] ? Covered : 0)));
            }
            file.Write(triangles.Length / 3);
            foreach (var index in triangles) file.Write(checked((ushort)index));
            file.Write(checked((ushort)shape.Lines.Count));
            foreach (var line in shape.Lines)
            {
                file.Write(line.Width);
                Write(file, line.Points, step);
            }
        }
    }

    private static void Write(BinaryWriter file, Vector2[] points, float step)
    {
        file.Write(checked((ushort)points.Length));
        foreach (var point in points)
        {
            // Rounding keeps the error within half a step, and the step was chosen so that the
            // result fits 16 bits.
            file.Write((short)MathF.Round(point.X / step));
            file.Write((short)MathF.Round(point.Y / step));
        }
    }

    public static VectorPicture Read(byte[] data)
    {
        using var file = new BinaryReader(new MemoryStream(data), Encoding.UTF8);
        try
        {
            if (file.ReadUInt32() != Mark || file.ReadByte() != Version) throw new InvalidDataException("This is no vector picture of this version.");
            var sheet = new Rect(file.ReadSingle(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle());
            var step = file.ReadSingle();
            // Every point is multiplied by the step, so zero, NaN or infinity here would spoil the
            // whole picture.
            Check(float.IsFinite(step) && step > 0);
            var parts = new List<VectorPart>();
            // The count before the add is the new part's own number.
            for (var count = file.ReadUInt16(); count > 0; count--) parts.Add(ReadPart(file, parts.Count, step));
            // Bytes left over mean that the data does not match the layout.
            Check(file.BaseStream.Position == data.Length);
            return new VectorPicture { Sheet = sheet, Parts = parts };
        }
        catch (EndOfStreamException)
        {
            throw new InvalidDataException("The vector picture ends too early.");
        }
    }

    private static VectorPart ReadPart(BinaryReader file, int number, float step)
    {
        var name = file.ReadString();
        int parent = file.ReadInt16();
        // A part may name only one that was read before it, so part 0 can have only -1.
        // VectorPicture relies on this when it looks up the carrier in a single pass.
        Check(parent >= -1 && parent < number);
        var pivot = new Vector2(file.ReadSingle(), file.ReadSingle());
        // NaN or infinity in either number carries over into the sum, so one test covers both.
        Check(float.IsFinite(pivot.X + pivot.Y));
        var isShown = file.ReadBoolean();
        var notes = new Dictionary<string, string>();
        // The name is read before the text; a name that comes twice keeps its last text.
        for (var count = file.ReadByte(); count > 0; count--) notes[file.ReadString()] = file.ReadString();
        var layers = new List<VectorLayer>();
        for (var count = file.ReadUInt16(); count > 0; count--) layers.Add(ReadLayer(file, step));
        return new VectorPart { Name = name, Parent = parent, Pivot = pivot, IsShown = isShown, Notes = notes, Layers = layers };
    }

    private static VectorLayer ReadLayer(BinaryReader file, float step)
    {
        var (name, depth) = (file.ReadString(), file.ReadUInt16());
        var shapes = new List<VectorShape>();
        for (var count = file.ReadUInt16(); count > 0; count--)
        {
            var color = new Color32(file.ReadByte(), file.ReadByte(), file.ReadByte(), file.ReadByte());
            var edges = new VectorEdge[file.ReadUInt16()];
            for (var i = 0; i < edges.Length; i++) edges[i] = ReadEdge(file, step);
            var points = edges.Sum(e => e.Points.Length);
            var triangles = file.ReadInt32();
            // A triangle takes six bytes, so 60 remaining bytes allow ten at most. Testing this
            // before the array is made keeps a damaged count from claiming huge memory or
            // overflowing the multiplication.
            Check(triangles >= 0 && triangles <= (file.BaseStream.Length - file.BaseStream.Position) / 6);
            var indices = new int[triangles * 3];
            // Indices count through the points of all edges of the shape in a row, and VectorMesh
            // turns them into vertex numbers unchecked.
            for (var i = 0; i < indices.Length; i++) Check((indices[i] = file.ReadUInt16()) < points);
            var lines = new PenLine[file.ReadUInt16()];
            for (var i = 0; i < lines.Length; i++)
            {
                var width = file.ReadSingle();
                lines[i] = new PenLine(ReadPoints(file, step), width);
                // VectorMesh takes the first point of each line, so an empty one is refused.
                Check(width > 0 && float.IsFinite(width) && lines[i].Points.Length > 0);
            }
            shapes.Add(new VectorShape(color, edges, indices) { Lines = lines });
        }
        return new VectorLayer(name, depth, shapes);
    }

    private static VectorEdge ReadEdge(BinaryReader file, float step)
    {
        var points = ReadPoints(file, step);
        var (room, isCovered) = (new float[points.Length], new bool[points.Length]);
        for (var i = 0; i < room.Length; i++)
        {
            var steps = file.ReadByte();
            // The remainder drops the covered bit: 153 gives 25 steps, thus 2.5.
            room[i] = steps % Covered * RoomStep;
            isCovered[i] = steps >= Covered;
        }
        return new VectorEdge(points, room, isCovered);
    }

    private static Vector2[] ReadPoints(BinaryReader file, float step)
    {
        var points = new Vector2[file.ReadUInt16()];
        for (var i = 0; i < points.Length; i++) points[i] = new Vector2(file.ReadInt16(), file.ReadInt16()) * step;
        return points;
    }

    private static void Check(bool isRight)
    {
        if (!isRight) throw new InvalidDataException("The vector picture is damaged.");
    }
}
