using Vuro.Engine;

namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Moves its object from place to place.</summary>
public sealed class TweenTrack : TimelineTrack<TweenClip>
{
    protected override TimelineMixer CreateMixer(TimelineGraph graph) => new TweenMixerBehaviour();
}
