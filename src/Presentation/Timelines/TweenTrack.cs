namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Moves its object from place to place.</summary>
public sealed class TweenTrack : TimelineTrack<TweenClip>
{
    /// <summary>When the timeline stops, the object is where it was before.</summary>
    public bool PutBack;

    protected override TimelineMixer CreateMixer(TimelineGraph graph) => new TweenMixerBehaviour(PutBack);
}
