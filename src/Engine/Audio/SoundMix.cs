using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>
/// All that sounds, mixed into one stereo stream. The <see cref="SoundThread"/> does that some time ahead; until it runs, and in
/// tests, sound follows the clock of the frames.
/// </summary>
public static class SoundMix
{
    /// <summary>Stereo frames a second. Clips of the same rate play sample by sample.</summary>
    public const int Rate = 48000;

    /// <summary>Above this a loud moment is bent instead of cut off.</summary>
    private const float Loud = 0.8f;

    /// <summary>Frames in which the sound goes or comes when the program is paused or goes on.</summary>
    private const float PauseRamp = 480;

    private static readonly ConcurrentQueue<Voice> Starting = new();
    private static readonly List<Voice> Beginning = new(32), Voices = new(128);
    private static float audible = 1;
    private static double due;

    static SoundMix() => StaticState.OnReset(Reset);

    /// <summary>Takes what the frames mix, left and right in turns, while no thread does it.</summary>
    public static List<float>? Recording { get; set; }

    /// <summary>Set whenever something is to sound.</summary>
    internal static AutoResetEvent Started { get; } = new(false);

    internal static void Start(Voice voice)
    {
        if (SoundThread.IsRunning) voice.Prepare();
        Starting.Enqueue(voice);
        Started.Set();
    }

    /// <summary>Moves the sound on with the frames where no thread does it.</summary>
    internal static void FollowClock(float seconds)
    {
        if (SoundThread.IsRunning) return;
        due += (double)seconds * Rate;
        var frames = (int)Math.Round(due);
        due -= frames;
        if (Recording is { } recording)
        {
            CollectionsMarshal.SetCount(recording, recording.Count + frames * 2);
            Mix(CollectionsMarshal.AsSpan(recording)[^(frames * 2)..]);
        }
        else if (!GameLoop.IsPaused)
        {
            TakeNew(Voices);
            foreach (var voice in Voices) voice.Skip(frames);
            ForgetOld();
        }
    }

    /// <summary>Something can begin to sound: its first samples are there.</summary>
    internal static bool HasBeginning()
    {
        if (GameLoop.IsPaused) return false;
        TakeNew(Beginning);
        foreach (var voice in Beginning)
            if (voice.IsReady)
                return true;
        return false;
    }

    /// <summary>Adds what begins to a moment of sound that was mixed before.</summary>
    internal static void MixBeginning(Span<float> stereo)
    {
        TakeNew(Beginning);
        for (var i = 0; i < Beginning.Count; i++)
        {
            if (!Beginning[i].IsReady) continue;
            Beginning[i].Mix(stereo);
            Voices.Add(Beginning[i]);
            Beginning.RemoveAt(i--);
        }
    }

    /// <summary>Fills the buffer with the next moment of all that sounds already. Allocates nothing and waits for nobody.</summary>
    internal static void MixNext(Span<float> stereo)
    {
        stereo.Clear();
        var isPaused = GameLoop.IsPaused;
        if (isPaused && audible == 0) return;
        foreach (var voice in Voices) voice.Mix(stereo);
        ForgetOld();
        if (isPaused || audible < 1) Fade(stereo, isPaused ? -1 / PauseRamp : 1 / PauseRamp);
    }

    internal static void SoftenLoud(Span<float> stereo)
    {
        foreach (ref var sample in stereo)
            if (MathF.Abs(sample) > Loud)
                sample = MathF.CopySign(Loud + (1 - Loud) * MathF.Tanh((MathF.Abs(sample) - Loud) / (1 - Loud)), sample);
    }

    private static void Mix(Span<float> stereo)
    {
        if (!GameLoop.IsPaused || audible > 0) TakeNew(Voices);
        MixNext(stereo);
        SoftenLoud(stereo);
    }

    private static void Fade(Span<float> stereo, float step)
    {
        for (var i = 0; i < stereo.Length; i += 2)
        {
            audible = Math.Clamp(audible + step, 0, 1);
            stereo[i] *= audible;
            stereo[i + 1] *= audible;
        }
    }

    private static void TakeNew(List<Voice> into)
    {
        while (Starting.TryDequeue(out var voice)) into.Add(voice);
    }

    private static void ForgetOld()
    {
        for (var i = Voices.Count - 1; i >= 0; i--)
            if (Voices[i].IsMixed)
                Voices.RemoveAt(i);
    }

    private static void Reset()
    {
        Recording = null;
        if (SoundThread.IsRunning) return;
        Starting.Clear();
        Beginning.Clear();
        Voices.Clear();
        due = 0;
        audible = 1;
    }
}
