using Vuro.ToolKit.Sounds;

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

/// <summary>One sound that waits, paused, while the timeline is elsewhere, and goes when the player lets go of the timeline.</summary>
public sealed class TK_AudioBehaviour : TimelineBehaviour
{
    [Stored] private string _group = "Sound";
    [Stored] private AudioClip? _clip;
    [Stored] private bool _loop;
    private Sound? _playingSound;

    public bool isLoop => _loop;

    public AudioClip? Clip => _clip;

    public TK_AudioBehaviour Copy() => (TK_AudioBehaviour)MemberwiseClone();

    protected override void OnClipStart(in TimelineFrame frame)
    {
        var place = _loop && _clip is { Length: > 0 } ? frame.Time % _clip.Length : frame.Time;
        if (_playingSound)
        {
            _playingSound.Paused = false;
            _playingSound.Time = (float)place;
            return;
        }
        // It was over before the timeline was paused.
        if (place >= _clip?.Length) return;
        _playingSound = AudioController.Play(_group, _clip, (float)frame.Speed, _loop);
        // The beginning is left out only where more than a frame of it has passed.
        if (_playingSound && place > Time.Delta * frame.Speed) _playingSound.Time = (float)place;
    }

    protected override void OnClipStop(in TimelineFrame frame)
    {
        if (_playingSound) _playingSound.Paused = true;
    }

    protected override void OnDestroy() => _playingSound?.Destroy(0);
}
