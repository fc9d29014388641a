using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.SvgComponentsAndCompressor;

/// <summary>
/// Reads one compact mesh: flat parts at their own depths, each with vertices on a grid of its own, and for some a gradient
/// that gives them texture coordinates.
/// </summary>
internal sealed class MeshDecoder(byte[] bytes)
{
    private const int HasAccuracy = 128, IsSkinned = 64, GradientMask = 3;

    private int cursor, accuracy, gradientMode, read;
    private Matrix4x4[] bindPoses = [];
    private Vector3[] vertices = [];
    private Vector2[] uv0 = [], uv1 = [];
    private BoneWeight[] weights = [];
    private readonly List<int> triangles = [];

    public static bool HasBones(byte[] bytes) => bytes.Length > 0 && (bytes[0] & IsSkinned) != 0;

    /// <exception cref="FormatException">The data is no compact mesh.</exception>
    public Mesh Decode()
    {
        try
        {
            ReadAll();
        }
        catch (Exception e) when (e is IndexOutOfRangeException or ArgumentOutOfRangeException)
        {
            throw new FormatException("a compact mesh ends too early", e);
        }
        return new Mesh
        {
            Vertices = vertices,
            Uv0 = uv0,
            Uv1 = uv1,
            BoneWeights = weights,
            BindPoses = bindPoses,
            Triangles = triangles.ToArray(),
        };
    }

    private void ReadAll()
    {
        var flags = bytes[cursor++];
        if ((flags & HasAccuracy) != 0) accuracy = bytes[cursor++];
        gradientMode = flags & GradientMask;
        if (gradientMode == 3) throw new FormatException("a compact mesh has the unknown gradient mode 3");
        var isSkinned = (flags & IsSkinned) != 0;
        if (isSkinned) ReadBindPoses();

        var (count, parts) = (bytes.ReadCount(ref cursor), bytes.ReadCount(ref cursor));
        vertices = new Vector3[count];
        if (gradientMode > 0) uv0 = new Vector2[count];
        if (gradientMode == 2) uv1 = new Vector2[count];
        if (isSkinned) weights = new BoneWeight[count];
        int[] kinds = [], indexes = [];
        if (gradientMode > 0)
        {
            kinds = bytes.ReadPacked(ref cursor, parts, gradientMode);
            var width = bytes[cursor++];
            indexes = bytes.ReadPacked(ref cursor, parts, width);
        }
        for (var i = 0; i < parts; i++) ReadPart(gradientMode > 0 ? kinds[i] : 0, gradientMode > 0 ? indexes[i] : 0);
    }

    private void ReadBindPoses()
    {
        bindPoses = new Matrix4x4[bytes[cursor++]];
        for (var i = 0; i < bindPoses.Length; i++)
        {
            var pose = Matrix4x4.Identity;
            (pose.M11, pose.M12) = (bytes.ReadFloat(ref cursor), bytes.ReadFloat(ref cursor));
            (pose.M21, pose.M22) = (bytes.ReadFloat(ref cursor), bytes.ReadFloat(ref cursor));
            (pose.M41, pose.M42) = (bytes.ReadFloat(ref cursor), bytes.ReadFloat(ref cursor));
            bindPoses[i] = pose;
        }
    }

    private void ReadPart(int kind, int index)
    {
        var depth = -bytes[cursor++] / 100f;
        var count = bytes.ReadCount(ref cursor);
        if (count > vertices.Length - read) throw new FormatException("the parts of a compact mesh have more vertices than the whole");
        var gradient = kind > 0 ? ReadGradient(kind) : default;
        var (minX, minY) = (ReadShort() / 8f, ReadShort() / 8f);
        var (bitsX, bitsY) = (accuracy + bytes[cursor++], accuracy + bytes[cursor++]);
        var xs = bytes.ReadPacked(ref cursor, count, bitsX);
        var ys = bytes.ReadPacked(ref cursor, count, bitsY);
        var unit = MathF.ScaleB(1, -accuracy);
        for (var i = 0; i < count; i++) vertices[read + i] = new Vector3(xs[i] * unit + minX, ys[i] * unit + minY, depth);

        if (weights.Length > 0) ReadWeights(count);
        if (gradientMode > 0) SetCoordinates(count, kind, index, gradient);
        foreach (var vertex in TriSerializer.Read(bytes, ref cursor))
        {
            if (vertex >= count) throw new FormatException($"a triangle of a compact mesh names vertex {vertex} of {count}");
            triangles.Add(read + vertex);
        }
        read += count;
    }

    /// <summary>From the mesh into the coordinates of a gradient.</summary>
    private Matrix3x2 ReadGradient(int kind)
    {
        var center = ReadPoint();
        var axis = ReadPoint();
        if (kind == 1)
        {
            var along = axis / axis.LengthSquared();
            return Matrix3x2.CreateTranslation(-center) * new Matrix3x2(along.X, 0, along.Y, 0, 0, 0);
        }
        var second = ReadPoint();
        return Matrix3x2.Invert(new Matrix3x2(axis.X, axis.Y, second.X, second.Y, center.X, center.Y), out var inverse) ? inverse : default;
    }

    private void SetCoordinates(int count, int kind, int index, in Matrix3x2 gradient)
    {
        for (var i = read; i < read + count; i++)
        {
            if (gradientMode == 1) uv0[i] = new Vector2(kind == 1 ? Along(i, gradient).X : 0, index);
            else if (kind < 3)
            {
                if (kind > 0) uv0[i] = Along(i, gradient);
                uv1[i] = new Vector2(kind - 1, index);
            }
        }
    }

    private Vector2 Along(int vertex, in Matrix3x2 gradient) => Vector2.Transform(vertices[vertex].AsVector2(), gradient);

    private void ReadWeights(int count)
    {
        var influences = bytes.ReadPacked(ref cursor, count, 2);
        var width = 32 - BitOperations.LeadingZeroCount((uint)(bindPoses.Length - 1));
        var bones = bytes.ReadPacked(ref cursor, influences.Sum() + count, width);
        if (Array.Exists(bones, b => b >= bindPoses.Length)) throw new FormatException($"a compact mesh names a bone beyond its {bindPoses.Length}");
        var next = 0;
        for (var i = 0; i < count; i++)
        {
            ref var weight = ref weights[read + i];
            var more = influences[i];
            weight.Bone0 = bones[next++];
            if (more > 0) (weight.Bone1, weight.Weight0) = (bones[next++], bytes[cursor++] / 255f);
            if (more > 1) (weight.Bone2, weight.Weight1) = (bones[next++], bytes[cursor++] / 255f);
            if (more > 2) (weight.Bone3, weight.Weight2) = (bones[next++], bytes[cursor++] / 255f);
            var rest = 1 - weight.Weight0 - weight.Weight1 - weight.Weight2;
            if (more == 0) weight.Weight0 = rest;
            else if (more == 1) weight.Weight1 = rest;
            else if (more == 2) weight.Weight2 = rest;
            else weight.Weight3 = rest;
        }
    }

    private Vector2 ReadPoint() => new(ReadShort(), ReadShort());

    private short ReadShort() => (short)bytes.ReadUShort(ref cursor);
}
