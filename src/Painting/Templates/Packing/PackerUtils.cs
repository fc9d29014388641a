namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// The little-endian primitives of every packed format of painting. Readers take a byte array and a running offset,
/// and fail with an index error at the end of the data; writers append.
/// </summary>
public static class PackerUtils
{
    /// <summary>Bits of each coordinate of <see cref="PackUv"/>.</summary>
    public const int UvCoordinateBits = 12;

    private const float UShortStep = 1.52590219e-05f;

    public static int ReadUShort(this byte[] data, ref int offset)
    {
        var value = data[offset] | data[offset + 1] << 8;
        offset += 2;
        return value;
    }

    public static int ReadInt(this byte[] data, ref int offset)
    {
        var value = data[offset] | data[offset + 1] << 8 | data[offset + 2] << 16 | data[offset + 3] << 24;
        offset += 4;
        return value;
    }

    public static float ReadFloat(this byte[] data, ref int offset) =>
        BitConverter.Int32BitsToSingle(data.ReadInt(ref offset));

    /// <summary>A number from 0 to 1 kept in two bytes.</summary>
    public static float ReadUShort01(this byte[] data, ref int offset) => data.ReadUShort(ref offset) * UShortStep;

    /// <summary>The two steps that <see cref="PackUv"/> wrote, from 0 to 4095.</summary>
    public static Vector2 ReadUvCodes(this byte[] data, ref int offset)
    {
        var word = data[offset] | data[offset + 1] << 8 | data[offset + 2] << 16;
        offset += 3;
        return new Vector2(word & (1 << UvCoordinateBits) - 1, word >> UvCoordinateBits);
    }

    public static Rect UnpackRect(this byte[] data, ref int offset) => new(data.ReadFloat(ref offset),
        data.ReadFloat(ref offset), data.ReadFloat(ref offset), data.ReadFloat(ref offset));

    /// <summary>A rectangle that lengths and places are measured by, and so has to be a real one.</summary>
    public static Rect UnpackArea(this byte[] data, ref int offset)
    {
        var rect = data.UnpackRect(ref offset);
        var isReal = rect.Width > 0 && rect.Height > 0 && float.IsFinite(rect.X + rect.Y + rect.Width + rect.Height);
        return isReal ? rect : throw new FormatException();
    }

    public static Color32 UnpackColor(this byte[] data, ref int offset)
    {
        var color = new Color32(data[offset], data[offset + 1], data[offset + 2], data[offset + 3]);
        offset += 4;
        return color;
    }

    /// <summary>A text of at most 255 characters, none above 255.</summary>
    public static string ReadString(this byte[] data, ref int offset)
    {
        int length = data[offset];
        var text = System.Text.Encoding.Latin1.GetString(data.AsSpan(offset + 1)[..length]);
        offset += 1 + length;
        return text;
    }

    public static void PackRect(this BinaryWriter writer, Rect rect)
    {
        writer.Write(rect.X);
        writer.Write(rect.Y);
        writer.Write(rect.Width);
        writer.Write(rect.Height);
    }

    public static void PackColor(this BinaryWriter writer, Color32 color)
    {
        writer.Write(color.R);
        writer.Write(color.G);
        writer.Write(color.B);
        writer.Write(color.A);
    }

    /// <summary>A number from 0 to 1 in two bytes.</summary>
    public static void WriteUShort01(this BinaryWriter writer, float value) => writer.Write((ushort)(int)(value * 65535 + 0.5f));

    /// <summary>A number from 0 to 1 in one byte.</summary>
    public static void WriteByte01(this BinaryWriter writer, float value) => writer.Write((byte)(int)(value * 255 + 0.5f));

    /// <summary>Both coordinates in three bytes, as steps between the same two bounds.</summary>
    public static void PackUv(this BinaryWriter writer, Vector2 value, float min, float max)
    {
        var word = ToFixed(UvCoordinateBits, value.X, min, max) | ToFixed(UvCoordinateBits, value.Y, min, max) << UvCoordinateBits;
        writer.Write((byte)word);
        writer.Write((ushort)(word >> 8));
    }

    /// <summary>Keeps the first 255 characters and the low byte of each.</summary>
    public static void WriteString(this BinaryWriter writer, string? text)
    {
        var length = Math.Min(text?.Length ?? 0, 255);
        writer.Write((byte)length);
        for (var i = 0; i < length; i++) writer.Write((byte)text![i]);
    }

    /// <summary>The step of a value between two bounds, out of as many as the bits can number.</summary>
    public static int ToFixed(int bits, float value, float min, float max)
    {
        if (!(value > min)) return 0;
        var top = (1 << bits) - 1;
        if (!(value < max)) return top;
        var share = (value - min) / (max - min);
        return share <= 0 ? 0 : share >= 1 ? top : (int)(share * (1 << bits));
    }

    /// <summary>Appends up to 31 bits to a run, the lowest first. The run's state is the caller's two numbers.</summary>
    public static void BitWrite(this BinaryWriter writer, ref int buffer, ref int bufferSize, int value, int valueSize)
    {
        while (valueSize > 0)
        {
            var taken = Math.Min(8 - bufferSize, valueSize);
            buffer |= (value & (1 << taken) - 1) << bufferSize;
            bufferSize += taken;
            value >>= taken;
            valueSize -= taken;
            if (bufferSize < 8) return;
            writer.Write((byte)buffer);
            buffer = bufferSize = 0;
        }
    }

    /// <summary>Ends a run of bits at a whole byte.</summary>
    public static void BitFlush(this BinaryWriter writer, ref int buffer, ref int bufferSize)
    {
        if (bufferSize > 0) writer.Write((byte)buffer);
        buffer = bufferSize = 0;
        writer.Flush();
    }

    /// <summary>Reads up to 25 bits of a run.</summary>
    public static int BitRead(this byte[] data, ref int offset, ref int buffer, ref int bufferSize, int valueSize)
    {
        while (bufferSize < valueSize)
        {
            buffer |= data[offset++] << bufferSize;
            bufferSize += 8;
        }
        var value = buffer & (1 << valueSize) - 1;
        buffer = (int)((uint)buffer >> valueSize);
        bufferSize -= valueSize;
        return value;
    }

    /// <summary>Leaves the rest of the current byte unread.</summary>
    public static void BitFlush(ref int buffer, ref int bufferSize) => buffer = bufferSize = 0;
}
