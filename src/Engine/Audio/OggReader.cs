using System.Buffers.Binary;

namespace Vuro.Engine;

internal sealed class OggReader(byte[] file) : ISoundReader
{
    private readonly NVorbis.VorbisReader reader = new(new MemoryStream(file));

    /// <summary>The first page says what the sound is like, the last one where it ends. Far quicker than opening the file.</summary>
    public static SoundFormat ReadFormat(ReadOnlySpan<byte> file)
    {
        var header = file.IndexOf("\u0001vorbis"u8);
        var lastPage = file.LastIndexOf("OggS"u8);
        if (header < 0 || header + 16 > file.Length || lastPage + 14 > file.Length) throw new InvalidDataException("it holds no Vorbis sound");
        var count = BinaryPrimitives.ReadInt64LittleEndian(file[(lastPage + 6)..]);
        if (count is < 0 or > int.MaxValue) throw new InvalidDataException("its end is missing");
        return new SoundFormat(BinaryPrimitives.ReadInt32LittleEndian(file[(header + 12)..]), file[header + 11], (int)count);
    }

    public int Read(Span<float> samples) => reader.ReadSamples(samples) / reader.Channels;

    // The only place to go to: the library can hang on others.
    public void Rewind() => reader.SeekTo(0);

    public void Dispose() => reader.Dispose();
}
