namespace Vuro.Engine;

/// <summary>
/// A recorded or computed sound. Files are decoded away from the main thread when a clip is first played; long ones are never
/// held in memory as a whole while they play forwards.
/// </summary>
public sealed class AudioClip : EngineObject
{
    private const float LongestWhole = 12;

    private readonly Lock gate = new();
    private readonly byte[] file = [];
    private SoundBlock? whole;

    private AudioClip(byte[] file, SoundFormat format)
    {
        this.file = file;
        (Rate, Channels, SampleCount) = format;
    }

    /// <summary>A sound made by code.</summary>
    /// <param name="samples">From -1 to 1; with two channels left and right take turns.</param>
    public AudioClip(string name, ReadOnlySpan<float> samples, int rate = SoundMix.Rate, int channels = 1)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(rate, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(channels, 1);
        Name = name;
        (Rate, Channels, SampleCount) = (rate, channels, samples.Length / channels);
        whole = new SoundBlock(channels, SampleCount);
        whole.Write(0, samples);
        whole.CloseLoop();
    }

    /// <summary>Samples a second.</summary>
    public int Rate { get; }

    public int Channels { get; }

    /// <summary>Samples of one channel.</summary>
    public int SampleCount { get; }

    /// <summary>Seconds.</summary>
    public float Length => (float)SampleCount / Rate;

    internal bool IsLong => file.Length > 0 && Length > LongestWhole;

    /// <summary>All samples once they are decoded.</summary>
    internal SoundBlock? Whole => Volatile.Read(ref whole);

    /// <summary>An Ogg Vorbis or WAV file; anything else throws <see cref="InvalidDataException"/>.</summary>
    public static AudioClip Read(byte[] file) => new(file, SoundFile.ReadFormat(file));

    internal ISoundReader OpenReader() => SoundFile.Open(file);

    /// <summary>Makes <see cref="Whole"/> available; a file that turns out broken is silent from there on.</summary>
    internal SoundBlock DecodeWhole()
    {
        lock (gate)
        {
            if (whole != null) return whole;
            var block = new SoundBlock(Channels, SampleCount);
            try
            {
                using var reader = OpenReader();
                block.Fill(reader, 0, SampleCount);
            }
            catch (Exception e)
            {
                EngineLog.Error($"The sound '{Name}' cannot be read: {e.Message}", this);
            }
            block.CloseLoop();
            Volatile.Write(ref whole, block);
            return block;
        }
    }

    protected internal override void Release() => Volatile.Write(ref whole, null);
}
