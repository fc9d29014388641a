namespace Vuro.Engine;

/// <summary>
/// Decoded samples of a clip, from <see cref="First"/> on. A few frames around them are there as well, so that a place between
/// two samples can be computed without looking into the neighbouring block.
/// </summary>
internal sealed class SoundBlock(int channels, int capacity)
{
    public const int Before = 2, Behind = 3;

    public readonly int Channels = channels;
    public readonly short[] Samples = new short[(capacity + Before + Behind) * channels];

    /// <summary>The clip's frame with which the block begins.</summary>
    public int First;

    public int Count = capacity;

    public int End => First + Count;

    /// <summary>Where a frame of this block, counted from its first, lies in <see cref="Samples"/>.</summary>
    public int IndexOf(int frame) => (frame + Before) * Channels;

    public void Write(int frame, ReadOnlySpan<float> samples)
    {
        var target = Samples.AsSpan(IndexOf(frame));
        for (var i = 0; i < samples.Length / Channels * Channels; i++)
            target[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
    }

    /// <summary>Reads frames until enough are there or the sound ends; tells how many there were.</summary>
    public int Fill(ISoundReader reader, int frame, int count)
    {
        Span<float> some = stackalloc float[2048 / Channels * Channels];
        var done = 0;
        while (done < count)
        {
            var got = reader.Read(some[..Math.Min(some.Length, (count - done) * Channels)]);
            if (got == 0) break;
            Write(frame + done, some[..(got * Channels)]);
            done += got;
        }
        return done;
    }

    /// <summary>For a block that holds a whole clip: its neighbours are its own other end.</summary>
    public void CloseLoop()
    {
        if (Count == 0) return;
        for (var channel = 0; channel < Channels; channel++)
        {
            for (var i = 1; i <= Before; i++) Samples[IndexOf(-i) + channel] = Samples[IndexOf(Count - 1 - (i - 1) % Count) + channel];
            for (var i = 0; i < Behind; i++) Samples[IndexOf(Count + i) + channel] = Samples[IndexOf(i % Count) + channel];
        }
    }

    /// <summary>Begins this block where another one ends.</summary>
    /// <returns>How many of its frames are there by that.</returns>
    public int Continue(SoundBlock former)
    {
        former.Samples.AsSpan(former.IndexOf(former.Count - Before), (Before + Behind) * Channels).CopyTo(Samples);
        return Behind;
    }
}
