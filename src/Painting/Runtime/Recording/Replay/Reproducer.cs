namespace Vuro.ToolKit.Painting.Recording;

/// <summary>The clock that all replays share.</summary>
internal abstract class Reproducer(IPaintingRecorder recorder, SceneObject mainObject) : IPaintingReproducer
{
    public float TimeStart { get; } = recorder.TimeStart;
    public float TimeEnd { get; } = recorder.TimeEnd;
    public float Time { get; private set; } = recorder.TimeStart;
    public SceneObject MainObject { get; protected set; } = mainObject;
    public abstract bool IsFinished { get; }
    public abstract float TimeNext { get; }

    public virtual void Reproduce(float time)
    {
        if (float.IsNaN(TimeStart) || time < TimeStart) return;
        Time = Math.Clamp(time, Time, TimeEnd);
        Advance(time);
    }

    public virtual void Dispose() { }

    /// <summary>Does what is due.</summary>
    protected abstract void Advance(float time);
}
