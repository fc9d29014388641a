using System.Runtime.InteropServices;

namespace Vuro.ToolKit.Painting.Recording.PaintingSoundRecorderInternal;

/// <summary>Plays the sounds of a painting again.</summary>
internal sealed class SoundReproducer(IPaintingRecorder recorder, List<SoundRecord> oneshots, List<List<SoundRecord>> loops, SceneObject target)
    : Reproducer(recorder, target)
{
    /// <summary>The last record of each loop that was due, -1 at first.</summary>
    private readonly int[] lastInLoops = [.. Enumerable.Repeat(-1, loops.Count)];

    private int nextOneshot;
    private bool hasEnded;

    public override bool IsFinished => hasEnded;

    public override float TimeNext
    {
        get
        {
            var time = nextOneshot < oneshots.Count ? oneshots[nextOneshot].Timestamp : TimeEnd;
            for (var i = 0; i < lastInLoops.Length; i++)
                if (lastInLoops[i] + 1 < loops[i].Count) time = Math.Min(time, loops[i][lastInLoops[i] + 1].Timestamp);
            return time;
        }
    }

    protected override void Advance(float time)
    {
        for (; nextOneshot < oneshots.Count && oneshots[nextOneshot].Timestamp <= time; nextOneshot++) Play(oneshots[nextOneshot]);
        for (var i = 0; i < lastInLoops.Length; i++) PlayLoop(CollectionsMarshal.AsSpan(loops[i]), ref lastInLoops[i], time);
        hasEnded = time >= TimeEnd;
    }

    /// <summary>Sounds as loud as all that is due together.</summary>
    private void PlayLoop(ReadOnlySpan<SoundRecord> loop, ref int last, float time)
    {
        var first = Math.Max(last, 0);
        if (loop[first].Timestamp > time) return;
        while (last + 1 < loop.Length && loop[last + 1].Timestamp <= time) last++;
        // Where nothing was noted in the next frame, the loop had ended.
        if (first == last && (last + 1 == loop.Length || loop[last + 1].Frame != loop[last].Frame + 1)) return;
        var (squares, pitch, count) = (0f, 0f, last + 1 - first);
        foreach (var sound in loop.Slice(first, count)) (squares, pitch) = (squares + sound.Volume * sound.Volume, pitch + sound.Pitch);
        Play(loop[last] with { Volume = MathF.Sqrt(squares / count), Pitch = pitch / count });
    }

    private void Play(SoundRecord sound) =>
        PaintableManagerSounds.Play(MainObject, sound.Clip, sound.WaitTime, sound.Decay, sound.Inertia, sound.Volume, sound.Pitch);
}
