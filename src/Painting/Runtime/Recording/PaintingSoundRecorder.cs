using Vuro.ToolKit.Painting.Recording.PaintingSoundRecorderInternal;

namespace Vuro.ToolKit.Painting.Recording;

/// <summary>Remembers the sounds of painting.</summary>
public sealed class PaintingSoundRecorder(Func<float> clock) : IPaintingRecorder
{
    private readonly List<SoundRecord> oneshots = [];

    /// <summary>A loop is renewed in every frame in which it sounds, so there is a list for each clip.</summary>
    private readonly List<List<SoundRecord>> loops = [];

    public Func<float> Clock { get; } = clock;

    public float TimeStart => Chains.Aggregate(float.NaN, static (time, chain) => MathUtils.NanMin(time, chain[0].Timestamp));
    public float TimeEnd => Chains.Aggregate(float.NaN, static (time, chain) => MathUtils.NanMax(time, chain[^1].Timestamp));
    public IEnumerable<float> Timestamps => Chains.SelectMany(static chain => chain).Select(static record => record.Timestamp);

    private IEnumerable<List<SoundRecord>> Chains => loops.Prepend(oneshots).Where(static chain => chain.Count > 0);

    /// <param name="waitTime">Negative for a loop.</param>
    public void Add(AudioClip? clip, float waitTime, float decay, float inertia, float volume, float pitch)
    {
        if (!clip.IsAlive()) return;
        var chain = oneshots;
        if (waitTime < 0 && (chain = loops.Find(loop => loop[0].Clip == clip)) == null) loops.Add(chain = []);
        chain.Add(new SoundRecord(Clock(), Time.Frame, clip, waitTime, decay, inertia, volume, pitch));
    }

    public IPaintingReproducer GetReproducer(SceneObject target) => new SoundReproducer(this, oneshots, loops, target);

    public void Dispose()
    {
        oneshots.Clear();
        loops.Clear();
    }
}
