namespace Vuro.Drawing.TimelineExtensions;

/// <summary>What the mixer needs to know of one move.</summary>
public sealed class TweenBehaviour : TimelineBehaviour
{
    public SceneObject? Target;
    public Ease TypeOfEase;
    public Curve? CustomAnimationCurve;
    public double TimeStart, TimeEnd;
    public float Arc;
}
