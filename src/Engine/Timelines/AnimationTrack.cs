namespace Vuro.Engine;

/// <summary>
/// Moves the parts of its object by clips. A clip holds its last pose until the next one begins, and passes into it where
/// they overlap. When the timeline stops, the parts are put as they rest.
/// </summary>
public sealed class AnimationTrack : TimelineTrack<AnimationTrackClip>
{
    protected internal override TimelineMixer CreateMixer(TimelineGraph graph) => new AnimationTrackMixer(Clips);
}

/// <summary>An animation clip at its place on the timeline.</summary>
public sealed class AnimationTrackClip : TimelineClip
{
    public AnimationClip? Clip;

    protected override double ContentDuration => Clip?.Length ?? 0;

    protected internal override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner) => new Events(Clip);

    private sealed class Events(AnimationClip? shared) : TimelineBehaviour
    {
        private AnimationClip? clip;
        private double last;

        protected internal override void OnClipStart(in TimelineFrame frame)
        {
            clip = frame.Binding is { IsAlive: true } figure ? MotionStyle.Choose(figure, shared) : null;
            last = 0;
        }

        protected internal override void OnClipFrame(in TimelineFrame frame)
        {
            if (frame.Binding != null) clip?.RaiseEvents(frame.Binding, (float)last, (float)frame.Time, clip.Wrap);
            last = frame.Time;
        }
    }
}
