using System.Numerics;
using System.Text;

namespace Vuro.Engine;

/// <summary>
/// The packed form of a <see cref="VectorPicture"/>: little-endian; points as 16-bit steps of a size that the file names,
/// texts with their length before them. Everything is checked on the way in.
/// </summary>
internal static class VectorPictureFile
{
    private const uint Mark = 0x54434556; // "VECT"
    private const byte Version = 1;

    /// <summary>The steps in which the room inside an edge is stored, in the picture's units; more than 255 of them make no difference.</summary>
    private const float RoomStep = 0.05f;

    public static byte[] Write(VectorPicture picture)
    {
        using var memory = new MemoryStream();
        using var file = new BinaryWriter(memory);
        file.Write(Mark);
        file.Write(Version);
        foreach (var number in (float[])[picture.Sheet.X, picture.Sheet.Y, picture.Sheet.Width, picture.Sheet.Height]) file.Write(number);
        var shapes = picture.Parts.SelectMany(p => p.Layers).SelectMany(l => l.Shapes);
        var reach = shapes.SelectMany(s => s.Edges).SelectMany(e => e.Points).Select(p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y))).DefaultIfEmpty(1).Max();
        var step = reach / short.MaxValue;
        file.Write(step);
        file.Write(checked((ushort)picture.Parts.Count));
        foreach (var part in picture.Parts)
        {
            file.Write(part.Name);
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
        foreach (var (color, edges, triangles) in layer.Shapes)
        {
            file.Write([color.R, color.G, color.B, color.A]);
            file.Write(checked((ushort)edges.Count));
            foreach (var edge in edges)
            {
                file.Write(checked((ushort)edge.Points.Length));
                foreach (var point in edge.Points)
                {
                    file.Write((short)MathF.Round(point.X / step));
                    file.Write((short)MathF.Round(point.Y / step));
                }
                foreach (var room in edge.Room) file.Write((byte)Math.Min(room / RoomStep, byte.MaxValue));
            }
            file.Write(triangles.Length / 3);
            foreach (var index in triangles) file.Write(checked((ushort)index));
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
            Check(float.IsFinite(step) && step > 0);
            var parts = new List<VectorPart>();
            for (var count = file.ReadUInt16(); count > 0; count--) parts.Add(ReadPart(file, parts.Count, step));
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
        Check(parent >= -1 && parent < number);
        var pivot = new Vector2(file.ReadSingle(), file.ReadSingle());
        var isShown = file.ReadBoolean();
        var notes = new Dictionary<string, string>();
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
            Check(triangles >= 0 && triangles <= (file.BaseStream.Length - file.BaseStream.Position) / 6);
            var indices = new int[triangles * 3];
            for (var i = 0; i < indices.Length; i++) Check((indices[i] = file.ReadUInt16()) < points);
            shapes.Add(new VectorShape(color, edges, indices));
        }
        return new VectorLayer(name, depth, shapes);
    }

    private static VectorEdge ReadEdge(BinaryReader file, float step)
    {
        var count = file.ReadUInt16();
        var edge = new VectorEdge(new Vector2[count], new float[count]);
        for (var i = 0; i < count; i++) edge.Points[i] = new Vector2(file.ReadInt16(), file.ReadInt16()) * step;
        for (var i = 0; i < count; i++) edge.Room[i] = file.ReadByte() * RoomStep;
        return edge;
    }

    private static void Check(bool isRight)
    {
        if (!isRight) throw new InvalidDataException("The vector picture is damaged.");
    }
}
