namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Moves its object from place to place.</summary>
public sealed class TweenTrack : TimelineTrack<TweenClip>
{
    /// <summary>When the timeline stops, the object is where it was before.</summary>
    public bool PutBack;

    protected override TimelineMixer CreateMixer(TimelineGraph graph) => new TweenMixerBehaviour(PutBack);
}

/// <summary>One move, which ends where another object is.</summary>
public sealed class TweenClip : TimelineClip
{
    /// <summary>Finds the object where the player's table does not.</summary>
    public string positionToMoveName = "";

    public ExposedReference PositionToMove;

    public Ease TypeOfEase = Ease.Linear;

    /// <summary>For <see cref="Ease.Custom"/>.</summary>
    public Curve CustomAnimationCurve = Curve.Line(0, 0, 1, 1);

    /// <summary>Jumps there: how high the middle of the way lies above a straight one, in units.</summary>
    public float Arc;

    protected override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner) => new TweenBehaviour
    {
        Target = ExposedReferenceHelper.Load(ref PositionToMove, graph, positionToMoveName, owner),
        TypeOfEase = TypeOfEase,
        CustomAnimationCurve = CustomAnimationCurve,
        TimeStart = Start,
        TimeEnd = End,
        Arc = Arc,
    };
}

/// <summary>What the mixer needs to know of one move.</summary>
public sealed class TweenBehaviour : TimelineBehaviour
{
    public SceneObject? Target;
    public Ease TypeOfEase;
    public Curve? CustomAnimationCurve;
    public double TimeStart, TimeEnd;
    public float Arc;
}

/// <summary>Strings the moves of a track together. The targets' places are read once, at the first frame.</summary>
/// <param name="putBack">Leaves the object where it was at the start.</param>
public sealed class TweenMixerBehaviour(bool putBack = false) : TimelineMixer
{
    private TweenSequence? sequence;
    private (Transform Moving, Vector3 Place)? start;

    protected override void OnFrame(SceneObject? binding, IReadOnlyList<TimelineBehaviour> inputs, double time)
    {
        if (!binding.IsAlive() || inputs.Count == 0) return;
        start ??= (binding.Transform, binding.Transform.LocalPosition);
        sequence ??= Build(binding.Transform, inputs);
        sequence.Seek(time);
    }

    protected override void OnGraphStop()
    {
        sequence?.Kill();
        sequence = null;
        if (putBack && start is { Moving.IsAlive: true } from) from.Moving.LocalPosition = from.Place;
        start = null;
    }

    private static TweenSequence Build(Transform moving, IReadOnlyList<TimelineBehaviour> inputs)
    {
        var moves = new TweenSequence();
        for (var i = 0; i < inputs.Count; i++)
        {
            var input = (TweenBehaviour)inputs[i];
            if (!input.Target.IsAlive()) continue;
            moves.AppendPause(input.TimeStart - (i == 0 ? 0 : ((TweenBehaviour)inputs[i - 1]).TimeEnd));
            moves.AppendMove(moving, input.Target.Transform.Position, input.TimeEnd - input.TimeStart, input.TypeOfEase, input.CustomAnimationCurve, input.Arc);
        }
        return moves;
    }
}
