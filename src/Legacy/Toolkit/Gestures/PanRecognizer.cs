namespace Vuro.ToolKit.Legacy;

/// <summary>A pointer that drags something along.</summary>
/// <param name="recognized">Takes the present place and the pixels since the last call.</param>
/// <param name="completed">Takes the last of those steps.</param>
public sealed class PanRecognizer(Action<Vector2, Vector2> recognized, Action<Vector2> completed, float leastCentimetres = 0.5f, int leastFingers = 1) : GestureRecognizer
{
    private bool isPanning;
    private Vector2 lastStep;

    protected override void Begin() => (isPanning, lastStep) = (false, default);

    protected override void Move(Vector2 step)
    {
        isPanning |= Reach >= leastCentimetres && Fingers >= leastFingers;
        if (!isPanning) return;
        // A finger that rests before it lifts has stopped.
        lastStep = step;
        if (step != Vector2.Zero) recognized(Position, step);
    }

    protected override void End()
    {
        if (isPanning) completed(lastStep);
    }
}
