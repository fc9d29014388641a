namespace Vuro.Engine;

/// <param name="Count">Samples of one channel.</param>
internal readonly record struct SoundFormat(int Rate, int Channels, int Count);

internal static class SoundFile
{
    /// <summary>Looks only at what the file says of itself; decoding comes later.</summary>
    public static SoundFormat ReadFormat(byte[] file)
    {
        var format = IsOgg(file) ? OggReader.ReadFormat(file)
            : file.AsSpan().StartsWith("RIFF"u8) ? WavReader.ReadFormat(file)
            : throw new InvalidDataException("it is neither an Ogg Vorbis nor a WAV file");
        if (format.Rate is < 1000 or > 400_000 || format.Channels is < 1 or > 8) throw new InvalidDataException("its header makes no sense");
        return format;
    }

    public static ISoundReader Open(byte[] file) => IsOgg(file) ? new OggReader(file) : new WavReader(file);

    private static bool IsOgg(ReadOnlySpan<byte> file) => file.StartsWith("OggS"u8);
}

/// <summary>Gives the samples of a file in order.</summary>
internal interface ISoundReader : IDisposable
{
    /// <summary>Fills whole frames, one sample for each channel; tells how many, 0 at the end.</summary>
    int Read(Span<float> samples);

    void Rewind();
}
