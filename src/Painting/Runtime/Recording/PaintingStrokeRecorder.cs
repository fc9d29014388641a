using Vuro.ToolKit.Painting.Recording.PaintingStrokeRecorderInternal;

namespace Vuro.ToolKit.Painting.Recording;

/// <summary>Remembers where a pointer was, for example to show a hand in the replay.</summary>
/// <typeparam name="T">What else is to be known at each place.</typeparam>
public sealed class PaintingStrokeRecorder<T>(Func<float> clock) : IPaintingRecorder where T : class
{
    private readonly List<StrokeRecord<T>> records = [];

    public Func<float> Clock { get; } = clock;

    /// <summary>The replay tells here whether the pointer is to be seen, and where.</summary>
    public Action<bool, Ray, T?>? Update { get; set; }

    public float TimeStart => records.Count > 0 ? records[0].Timestamp : float.NaN;
    public float TimeEnd => records.Count > 0 ? records[^1].Timestamp : float.NaN;
    public IEnumerable<float> Timestamps => records.Select(static record => record.Timestamp);

    /// <summary>Once a frame; more often counts for nothing.</summary>
    public void Add(Ray ray, T data)
    {
        if (records.Count > 0 && records[^1].Frame == Time.Frame) return;
        records.Add(new StrokeRecord<T>(Clock(), Time.Frame, ray, data));
    }

    public IPaintingReproducer GetReproducer(SceneObject target) => new StrokeReproducer<T>(this, records, target);

    public void Dispose() => records.Clear();
}
