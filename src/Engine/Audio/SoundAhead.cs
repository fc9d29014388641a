using System.Diagnostics;

namespace Vuro.Engine;

/// <summary>
/// Mixes sound some time ahead of the device, so that nobody hears when the mixer has to wait, as for each collection of memory.
/// What begins meanwhile does not come later for it: it is added to what the device has not taken yet.
/// </summary>
public sealed class SoundAhead
{
    /// <summary>In stereo frames: 120 ms.</summary>
    public const int Frames = SoundMix.Rate * 12 / 100;

    private readonly float[] mixed = new float[Frames * 2], output = new float[Frames * 2];
    private int waiting;
    private long mixedAt;

    /// <summary>Frames that nobody would have heard yet if all had sounded since the last call.</summary>
    public int LeftByClock => (int)Math.Max(0, Math.Round(Frames - Stopwatch.GetElapsedTime(mixedAt).TotalSeconds * SoundMix.Rate));

    /// <summary>Continues where the last call has ended.</summary>
    /// <param name="left">Frames that the device has not taken yet.</param>
    /// <returns>What comes behind them.</returns>
    public ReadOnlySpan<float> Continue(int left)
    {
        Forget(left);
        var next = mixed.AsSpan(waiting * 2);
        SoundMix.MixNext(next);
        waiting = Frames;
        return Finish(next);
    }

    /// <summary>Adds what has begun since the last call.</summary>
    /// <param name="left">As for <see cref="Continue"/>.</param>
    /// <returns>What the device is to play in place of the frames that are left.</returns>
    public ReadOnlySpan<float> Begin(int left)
    {
        Forget(left);
        SoundMix.MixBeginning(mixed.AsSpan(0, waiting * 2));
        SoundMix.MixNext(mixed.AsSpan(waiting * 2));
        waiting = Frames;
        return Finish(mixed);
    }

    private void Forget(int left)
    {
        mixedAt = Stopwatch.GetTimestamp();
        left = Math.Clamp(left, 0, waiting);
        mixed.AsSpan((waiting - left) * 2, left * 2).CopyTo(mixed);
        waiting = left;
    }

    /// <summary>The sum must stay as it is, in case that more is added to it.</summary>
    private ReadOnlySpan<float> Finish(ReadOnlySpan<float> sum)
    {
        var finished = output.AsSpan(0, sum.Length);
        sum.CopyTo(finished);
        SoundMix.SoftenLoud(finished);
        return finished;
    }
}
