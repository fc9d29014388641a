using Vuro.ToolKit.Painting.Recording.PaintingHistoryRecorderInternal;

namespace Vuro.ToolKit.Painting.Recording;

/// <summary>Remembers everything that happens while objects are painted, for a replay. Nothing is written to disk.</summary>
public sealed class PaintingHistoryRecorder(Func<float> clock) : IPaintingRecorder
{
    public Func<float> Clock { get; } = clock;

    public PaintingSoundRecorder SoundRecorder { get; } = new(clock);

    public Dictionary<PaintableObject, PaintableCanvasRecorder> CanvasRecorders { get; } = [];

    /// <summary>More recorders whose time belongs to the same painting.</summary>
    public HashSet<IPaintingRecorder> ExtraRecorders { get; } = [];

    public float TimeStart => EnumerateRecorders().Aggregate(float.NaN, static (time, recorder) => MathUtils.NanMin(time, recorder.TimeStart));

    public float TimeEnd => EnumerateRecorders().Aggregate(float.NaN, static (time, recorder) => MathUtils.NanMax(time, recorder.TimeEnd));

    public IEnumerable<float> Timestamps => EnumerateRecorders().SelectMany(static recorder => recorder.Timestamps);

    public IEnumerable<IPaintingRecorder> EnumerateRecorders() => [SoundRecorder, .. CanvasRecorders.Values, .. ExtraRecorders];

    /// <param name="create">Begin one for an object that has none yet.</param>
    public PaintableCanvasRecorder? GetCanvasRecorder(PaintableObject paintable, bool create)
    {
        if (!CanvasRecorders.TryGetValue(paintable, out var recorder) && create)
            CanvasRecorders[paintable] = recorder = new PaintableCanvasRecorder(Clock);
        return recorder;
    }

    public IPaintingReproducer GetReproducer(SceneObject target) => GetReproducer(target, null);

    /// <summary>Replays everything on a copy of the object that holds all painted ones.</summary>
    /// <param name="overlayTweaker">Comes in every step for each picture that is being painted, to change its look.</param>
    public IPaintingReproducer GetReproducer(SceneObject target, Action<PaintableObject, PaintableCanvas, Renderer>? overlayTweaker) =>
        new HistoryReproducer(this, target, overlayTweaker);

    /// <summary>Chooses the moments of a replay, spread evenly over the time in which something happened.</summary>
    /// <param name="maxTime">When the painting took less than this, fewer moments will do.</param>
    /// <param name="maxPause">Longer pauses count as this long; 0 counts what happened instead of the time.</param>
    public float[] SampleTimestamps(int maxSamples, float maxTime, float maxPause, float extendStart, float extendEnd)
    {
        var (start, end) = (TimeStart - extendStart, TimeEnd + extendEnd);
        if (maxSamples < 2) return [end];
        if (maxSamples == 2) return [start, end];
        float[] times = [.. new SortedSet<float>([.. Timestamps, start, end])];
        float[] samples;
        if (maxPause <= Numbers.Smallest)
        {
            if (maxSamples >= times.Length) return times;
            samples = new float[maxSamples];
            for (var i = 0; i < maxSamples; i++) samples[i] = times[(int)((float)times.Length / maxSamples * i)];
        }
        else samples = SpreadOverActivity(times, maxSamples, maxTime, maxPause);
        samples[^1] = end;
        return samples;
    }

    public void Dispose()
    {
        foreach (var recorder in EnumerateRecorders()) Guard.Run(recorder, static r => r.Dispose());
    }

    private static float[] SpreadOverActivity(float[] times, int maxSamples, float maxTime, float maxPause)
    {
        var total = 0f;
        for (var i = 1; i < times.Length; i++) total += Pause(i);
        if (total < maxTime) maxSamples = Math.Max((int)MathF.Ceiling(total / maxTime * maxSamples), 2);
        var samples = new float[maxSamples];
        var (passed, at) = (times.Length > 1 ? Pause(1) : 0, 0);
        for (var i = 0; i < maxSamples; i++)
        {
            while (passed < total * i / (maxSamples - 1) && at < times.Length - 1)
                if (++at < times.Length - 1) passed += Pause(at + 1);
            samples[i] = times[at];
        }
        return samples;

        float Pause(int next) => Math.Min(times[next] - times[next - 1], maxPause);
    }
}
