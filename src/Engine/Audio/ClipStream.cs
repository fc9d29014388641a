namespace Vuro.Engine;

/// <summary>
/// Decodes a long clip a little ahead of where it plays, round and round. One thread fills it and another takes from it,
/// without waiting for each other.
/// </summary>
internal sealed class ClipStream : IDisposable
{
    private const int BlockFrames = 16384;

    private readonly AudioClip clip;
    private readonly SoundBlock[] ring = new SoundBlock[4];
    private ISoundReader? reader;
    private int next, written, taken;
    private bool isBroken;

    /// <summary>Set by whoever takes from the stream once it needs no more.</summary>
    public volatile bool IsOver;

    /// <param name="start">The first frame to play.</param>
    public ClipStream(AudioClip clip, int start)
    {
        this.clip = clip;
        next = start;
        for (var i = 0; i < ring.Length; i++) ring[i] = new SoundBlock(clip.Channels, BlockFrames);
    }

    /// <summary>The following block, or none if it is not ready. The one before is given back by this.</summary>
    public SoundBlock? Take() => taken == Volatile.Read(ref written) ? null : ring[taken++ % ring.Length];

    /// <summary>Decodes as far ahead as there is room.</summary>
    public void Fill()
    {
        // The block that was taken last is still being played.
        while (written - Volatile.Read(ref taken) < ring.Length - 1)
        {
            var block = ring[written % ring.Length];
            block.First = next;
            block.Count = Math.Min(BlockFrames, clip.SampleCount - next);
            if (!isBroken) Decode(block);
            if (isBroken) Array.Clear(block.Samples);
            next = block.End % clip.SampleCount;
            Volatile.Write(ref written, written + 1);
        }
    }

    public void Dispose() => reader?.Dispose();

    private void Decode(SoundBlock block)
    {
        try
        {
            var ready = written > 0 ? block.Continue(ring[(written - 1) % ring.Length]) : OpenAtStart();
            var wanted = block.Count + SoundBlock.Behind;
            ready += block.Fill(reader!, ready, wanted - ready);
            if (ready == wanted) return;
            // The end of the clip: on from its beginning.
            reader!.Rewind();
            if (block.Fill(reader, ready, wanted - ready) == 0) throw new InvalidDataException("it is empty");
        }
        catch (Exception e)
        {
            EngineLog.Error($"The sound '{clip.Name}' cannot be read: {e.Message}", clip);
            isBroken = true;
        }
    }

    private int OpenAtStart()
    {
        reader = clip.OpenReader();
        var skipped = new SoundBlock(clip.Channels, BlockFrames);
        for (var left = next; left > 0;)
        {
            var got = skipped.Fill(reader, 0, Math.Min(left, BlockFrames));
            if (got == 0) throw new InvalidDataException("it is shorter than it says");
            left -= got;
        }
        return 0;
    }
}
