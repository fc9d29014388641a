namespace Vuro.Modules.Drawing.TimelineExtensions;

/// <summary>Plays sounds in step with the timeline.</summary>
public sealed class TK_AudioTrack : TimelineTrack<TK_AudioClip>;

/// <summary>One sound; it lasts as long as its audio clip when no length is given.</summary>
public sealed class TK_AudioClip : TimelineClip
{
    public TK_AudioBehaviour template = new();

    protected override double ContentDuration => template.Clip is { } clip ? (double)clip.SampleCount / clip.Rate : base.ContentDuration;

    protected override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner) => template.Copy();
}
