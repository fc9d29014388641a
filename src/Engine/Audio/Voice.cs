using System.Diagnostics;

namespace Vuro.Engine;

/// <summary>
/// One clip sounding from one place on. The main thread sets how it sounds and may release it; only the mixer moves it. Neither
/// waits for the other, as each writes fields of its own. Gains move in short ramps, so that nothing ever clicks.
/// </summary>
internal sealed class Voice(AudioClip clip, int start)
{
    /// <summary>Frames of the mixer: 2 ms to begin, 5 ms to end, about 6 ms to follow a volume.</summary>
    private const float Attack = 96, Release = 240, Follow = 300;

    /// <summary>Gains run straight for so many frames at most.</summary>
    private const int Segment = 64;

    // Set by the main thread.
    public float Left, Right, Pitch = 1;
    public bool Loop;
    public AudioMixerGroup? Group;
    private volatile bool isReleased;

    // Moved by the mixer.
    private double position = start;
    private float edge, left, right;
    private bool hasBegun;
    private volatile bool isMixed;
    private long heardUntil;
    private SoundBlock? block;
    private ClipStream? stream;

    /// <summary>The clip was heard to its end, or the voice was released and has faded out.</summary>
    public bool IsOver => isMixed && Stopwatch.GetTimestamp() >= heardUntil;

    /// <summary>The mixer has no more to do with it.</summary>
    public bool IsMixed => isMixed;

    /// <summary>In samples of the clip; with a device, that far ahead of what is heard as the sound is mixed.</summary>
    public int Position => (int)Volatile.Read(ref position);

    private double Step => (double)Pitch * clip.Rate / SoundMix.Rate;

    /// <summary>Long clips stream, but only forwards.</summary>
    public bool Streams => clip.IsLong && clip.Whole == null && Pitch >= 0;

    /// <summary>Gets the samples on their way to the device.</summary>
    public void Prepare()
    {
        if (Streams) SoundDecoder.Add(stream = new ClipStream(clip, start));
        else if (clip.Whole == null) SoundDecoder.Decode(clip);
    }

    /// <summary>Fades out and ends, behind what is mixed already.</summary>
    public void End() => isReleased = true;

    /// <summary>Its next samples are there, or none are to come.</summary>
    public bool IsReady => isMixed || isReleased || FindBlock();

    /// <summary>Adds the sound to what the others have put there. What is not decoded yet is waited for in silence.</summary>
    public void Mix(Span<float> output)
    {
        while (!output.IsEmpty && !isMixed && FindBlock()) output = output[(MixSegment(output) * 2)..];
        if (isMixed && stream != null) stream.IsOver = true;
    }

    /// <summary>Lets time pass without looking at a single sample.</summary>
    public void Skip(int frames)
    {
        stream = null;
        block = null;
        (hasBegun, edge) = (true, 1);
        if (isReleased) Finish();
        Move(Step * frames);
    }

    private bool FindBlock()
    {
        var frame = (int)position;
        while (block == null || frame < block.First || frame >= block.End)
        {
            if (stream == null && !Streams) block = SoundThread.IsRunning ? clip.Whole : clip.DecodeWhole();
            else
            {
                stream ??= new ClipStream(clip, frame);
                if (!SoundThread.IsRunning) stream.Fill();
                block = stream.Take();
            }
            if (block == null) return false;
        }
        return true;
    }

    private int MixSegment(Span<float> output)
    {
        var step = Step;
        var frames = Math.Min(Segment, output.Length / 2);
        if (step > 0) frames = (int)Math.Min(frames, Math.Ceiling((block!.End - position) / step));
        else if (step < 0) frames = (int)Math.Min(frames, Math.Floor((position - block!.First) / -step) + 1);

        // The last moment of a clip that ends fades too.
        var rest = Loop || step == 0 ? double.PositiveInfinity : step > 0 ? (clip.SampleCount - position) / step : position / -step + 1;
        var slope = isReleased ? -1 / Release : rest <= Attack ? -edge / (float)rest : edge < 1 ? 1 / Attack : 0;
        if (rest > Attack) frames = (int)Math.Min(frames, Math.Ceiling(rest - Attack));
        if (slope != 0) frames = (int)Math.Min(frames, MathF.Ceiling(((slope > 0 ? 1 : 0) - edge) / slope));
        frames = Math.Max(frames, 1);

        var loudness = step == 0 ? 0 : (Group?.Gain ?? 1) * AudioListener.Volume;
        var share = hasBegun ? 1 - MathF.Exp(-frames / Follow) : 1;
        var (oldLeft, oldRight) = hasBegun ? (left * edge, right * edge) : (0, 0);
        left = Approach(left, Left * loudness, share);
        right = Approach(right, Right * loudness, share);
        edge = Math.Clamp(edge + slope * frames, 0, 1);
        hasBegun = true;
        Add(output[..(frames * 2)], block!, position - block!.First, step, oldLeft, oldRight, left * edge, right * edge);

        Move(step * frames);
        if (isReleased && edge == 0) Finish();
        return frames;
    }

    private void Finish()
    {
        if (SoundThread.IsRunning) heardUntil = Stopwatch.GetTimestamp() + Stopwatch.Frequency * SoundAhead.Frames / SoundMix.Rate;
        isMixed = true;
    }

    private static float Approach(float from, float to, float share) => MathF.Abs(to - from) < 1e-5f ? to : from + (to - from) * share;

    private void Move(double way)
    {
        var next = position + way;
        if (next < 0 || next >= clip.SampleCount)
        {
            if (Loop && clip.SampleCount > 0) next -= Math.Floor(next / clip.SampleCount) * clip.SampleCount;
            else Finish();
        }
        if (!isMixed) Volatile.Write(ref position, next);
    }

    private static void Add(Span<float> output, SoundBlock block, double place, double step, float left, float right, float endLeft, float endRight)
    {
        const float unit = 1f / short.MaxValue;
        var frames = output.Length / 2;
        var (leftStep, rightStep) = ((endLeft - left) * unit / frames, (endRight - right) * unit / frames);
        left *= unit;
        right *= unit;
        var samples = block.Samples;
        var (channels, second) = (block.Channels, block.Channels > 1 ? 1 : 0);
        if (step == 1 && place == Math.Floor(place))
        {
            for (int i = 0, at = block.IndexOf((int)place); i < output.Length; i += 2, at += channels)
            {
                output[i] += samples[at] * left;
                output[i + 1] += samples[at + second] * right;
                left += leftStep;
                right += rightStep;
            }
            return;
        }
        for (var i = 0; i < output.Length; i += 2, place += step)
        {
            var frame = Math.Floor(place);
            var (at, t) = (block.IndexOf((int)frame), (float)(place - frame));
            var value = Between(samples, at, channels, t);
            output[i] += value * left;
            output[i + 1] += (second == 0 ? value : Between(samples, at + second, channels, t)) * right;
            left += leftStep;
            right += rightStep;
        }
    }

    /// <summary>A smooth curve through four samples.</summary>
    private static float Between(short[] samples, int at, int channels, float t)
    {
        float before = samples[at - channels], from = samples[at], to = samples[at + channels], behind = samples[at + 2 * channels];
        var slope = (to - before) / 2;
        var bend = before - 2.5f * from + 2 * to - behind / 2;
        var twist = (behind - before) / 2 + 1.5f * (from - to);
        return ((twist * t + bend) * t + slope) * t + from;
    }
}
