/*
 * Turns the samples of a WAV file held in memory into floats. ReadLayout walks the chunks to find
 * where the samples lie and how they are stored; the constructor and ReadFormat both go through
 * it, so a kind it refuses throws before any sample is read. Read then moves a byte position
 * through that stretch, and Rewind puts it back to 0.
 */
using System.Buffers.Binary;

namespace Vuro.Engine;

/// <summary>Reads plain WAV files: whole numbers of 8 to 32 bits, or floats.</summary>
internal sealed class WavReader : ISoundReader
{
    private const int Whole = 1, Floating = 3, Extended = 0xFFFE;

    private readonly byte[] file;
    private readonly Layout layout;
    private int position;

    private readonly record struct Layout(int Kind, int Bytes, int Channels, int Rate, int Start, int Length)
    {
        public int FrameBytes => Bytes * Channels;
    }

    public WavReader(byte[] file)
    {
        this.file = file;
        layout = ReadLayout(file);
    }

    public static SoundFormat ReadFormat(ReadOnlySpan<byte> file)
    {
        var layout = ReadLayout(file);
        // Never divides by zero, as ReadLayout returns no layout without bytes or channels.
        return new SoundFormat(layout.Rate, layout.Channels, layout.Length / layout.FrameBytes);
    }

    public int Read(Span<float> samples)
    {
        // An incomplete last frame is left out: 10 bytes in frames of 4 give 2 frames, then 0.
        var frames = Math.Min(samples.Length / layout.Channels, (layout.Length - position) / layout.FrameBytes);
        var data = file.AsSpan(layout.Start + position);
        for (var i = 0; i < frames * layout.Channels; i++) samples[i] = ReadSample(data[(i * layout.Bytes)..]);
        position += frames * layout.FrameBytes;
        return frames;
    }

    public void Rewind() => position = 0;

    public void Dispose() { }

    /// <summary>
    /// Three bytes go into the upper end of an int, so that the highest one brings the sign: 00 00
    /// 80 gives -1. Single bytes are unsigned, with silence at 128.
    /// </summary>
    private float ReadSample(ReadOnlySpan<byte> data) => (layout.Kind, layout.Bytes) switch
    {
        (Floating, _) => BinaryPrimitives.ReadSingleLittleEndian(data),
        (_, 1) => (data[0] - 128) / 128f,
        (_, 2) => BinaryPrimitives.ReadInt16LittleEndian(data) / 32768f,
        (_, 3) => (data[0] << 8 | data[1] << 16 | data[2] << 24) / 2147483648f,
        _ => BinaryPrimitives.ReadInt32LittleEndian(data) / 2147483648f,
    };

    private static Layout ReadLayout(ReadOnlySpan<byte> file)
    {
        var layout = new Layout();
        for (var at = 12; at + 8 <= file.Length;)
        {
            // A length beyond the end of the file is cut to what is there.
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]), file.Length - at - 8);
            var chunk = file.Slice(at + 8, length);
            if (file[at..].StartsWith("fmt "u8) && length >= 16)
            {
                var kind = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                // The extended header keeps the real kind further behind.
                if (kind == Extended && length >= 26) kind = BinaryPrimitives.ReadUInt16LittleEndian(chunk[24..]);
                layout = new Layout(kind, BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]) / 8,
                    BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]), BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]), 0, 0);
            }
            else if (file[at..].StartsWith("data"u8))
            {
                // Data ahead of its format ends here too, with Kind still 0.
                if (layout is not ({ Kind: Whole, Bytes: >= 1 and <= 4 } or { Kind: Floating, Bytes: 4 }) || layout.Channels == 0) break;
                return layout with { Start = at + 8, Length = length };
            }
            // Chunks begin at even distances: one of 5 bytes takes 8 + 5 + 1.
            at += 8 + length + length % 2;
        }
        throw new InvalidDataException("it is a WAV file of an unknown kind");
    }
}
