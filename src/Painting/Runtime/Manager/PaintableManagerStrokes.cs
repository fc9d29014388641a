using System.Collections;

namespace Vuro.ToolKit.Painting;

/// <summary>The strokes that are going on, in the order in which they began.</summary>
public sealed class PaintableManagerStrokes(PaintableManager manager) : IReadOnlyList<PaintingStroke>
{
    private readonly List<PaintingStroke> strokes = [];
    private readonly List<StrokeSoundDynamics> strokesSoundDynamics = [];

    public int Count => strokes.Count;
    public PaintingStroke this[int index] => strokes[index];

    public PaintingStroke? Get(int index) => (uint)index < (uint)strokes.Count ? strokes[index] : null;

    public int IndexOf(PaintingStroke? stroke) => stroke == null ? -1 : strokes.IndexOf(stroke);

    /// <param name="resetDynamics">Else the dynamics go on from what the stroke says.</param>
    /// <returns>Its index; -1 for none.</returns>
    public int Add(PaintingStroke? stroke, bool resetDynamics = true)
    {
        if (stroke == null) return -1;
        if (IndexOf(stroke) is >= 0 and var known) return known;
        stroke.Reset(resetDynamics);
        strokes.Add(stroke);
        strokesSoundDynamics.Add(default);
        return strokes.Count - 1;
    }

    /// <summary>Ends a stroke.</summary>
    public void Remove(PaintingStroke? stroke)
    {
        if (stroke == null || IndexOf(stroke) is var index && index < 0) return;
        if (stroke.TotalFrames > 0) PaintableManagerSounds.Play(null, stroke, -1, default, manager.Recorder?.SoundRecorder);
        strokes.RemoveAt(index);
        strokesSoundDynamics.RemoveAt(index);
        for (var i = 0; i < manager.Paintables.Count; i++) manager.Paintables.GetPaintInfo(i).RemoveStroke(stroke);
    }

    /// <summary>Forgets all strokes, without an end.</summary>
    public void Clear()
    {
        strokes.Clear();
        strokesSoundDynamics.Clear();
    }

    public IEnumerator<PaintingStroke> GetEnumerator() => strokes.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal StrokeSoundDynamics GetSoundDynamics(int index) => strokesSoundDynamics[index];

    internal void ResetSoundDynamics(int index) => strokesSoundDynamics[index] = new StrokeSoundDynamics(1, 1, 0);

    /// <summary>Adds what one way of the stroke sounds like.</summary>
    internal void UpdateSoundDynamics(PaintingTrajectory trajectory)
    {
        if (trajectory.Stroke?.Tool?.Dynamics is { IsAlive: true } dynamics && IndexOf(trajectory.Stroke) is >= 0 and var index)
            strokesSoundDynamics[index] = strokesSoundDynamics[index].With(trajectory, dynamics.Mappings);
    }
}
