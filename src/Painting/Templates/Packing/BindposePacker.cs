namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// How a template's mesh was tied to its bones. Stored are the axes x and y and the place of each pose, in the plane
/// where that is enough; the z axis follows from them.
/// </summary>
public static class BindposePacker
{
    public const int MaxBoneCount = 127;

    private const byte Are3D = 0x80;

    public static void Pack(BinaryWriter writer, ReadOnlySpan<Matrix4x4> bindposes)
    {
        if (bindposes.Length > MaxBoneCount) throw new ArgumentException($"Mesh has > {MaxBoneCount} bones");
        var are3D = AreBindposes3D(bindposes);
        writer.Write((byte)(bindposes.Length | (are3D ? Are3D : 0)));
        foreach (var pose in bindposes)
        {
            WriteVectors(pose.M11, pose.M21, pose.M41);
            WriteVectors(pose.M12, pose.M22, pose.M42);
            if (are3D) WriteVectors(pose.M13, pose.M23, pose.M43);
        }

        void WriteVectors(float x, float y, float place)
        {
            writer.Write(x);
            writer.Write(y);
            writer.Write(place);
        }
    }

    /// <summary>None for a mesh without bones.</summary>
    public static Matrix4x4[]? Unpack(byte[] data, ref int offset)
    {
        var header = data[offset++];
        var count = header & MaxBoneCount;
        if (count == 0) return null;
        var poses = new Matrix4x4[count];
        for (var i = 0; i < count; i++) poses[i] = ReadBindpose(data, ref offset, (header & Are3D) != 0);
        return poses;
    }

    private static bool AreBindposes3D(ReadOnlySpan<Matrix4x4> bindposes)
    {
        foreach (var pose in bindposes)
            if (MathF.Abs(pose.M13) > Numbers.Smallest || MathF.Abs(pose.M23) > Numbers.Smallest || MathF.Abs(pose.M43) > Numbers.Smallest)
                return true;
        return false;
    }

    private static Matrix4x4 ReadBindpose(byte[] data, ref int offset, bool is3D)
    {
        var pose = Matrix4x4.Identity;
        (pose.M11, pose.M21, pose.M41) = (data.ReadFloat(ref offset), data.ReadFloat(ref offset), data.ReadFloat(ref offset));
        (pose.M12, pose.M22, pose.M42) = (data.ReadFloat(ref offset), data.ReadFloat(ref offset), data.ReadFloat(ref offset));
        if (!is3D) return pose;
        (pose.M13, pose.M23, pose.M43) = (data.ReadFloat(ref offset), data.ReadFloat(ref offset), data.ReadFloat(ref offset));
        var axisZ = Vector3.Cross(new Vector3(pose.M11, pose.M12, pose.M13), new Vector3(pose.M21, pose.M22, pose.M23));
        (pose.M31, pose.M32, pose.M33) = (axisZ.X, axisZ.Y, axisZ.Z);
        return pose;
    }
}
