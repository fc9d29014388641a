namespace Vuro.Drawing.TimelineExtensions;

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
