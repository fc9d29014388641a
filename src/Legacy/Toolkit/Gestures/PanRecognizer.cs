namespace Vuro.ToolKit.Legacy;

/// <summary>A pointer that drags something along, for as long as enough fingers are down.</summary>
/// <param name="recognized">Takes the present place and the pixels since the last call.</param>
/// <param name="completed">Takes the last step, as it would be at 60 frames a second.</param>
public sealed class PanRecognizer(Action<Vector2, Vector2> recognized, Action<Vector2> completed, float leastCentimetres = 0.5f, int leastFingers = 1) : GestureRecognizer
{
    private const double Frame = 1 / 60.0;

    /// <summary>How far the pointer had come, from the last time that is a frame ago up to now.</summary>
    private readonly Queue<(double Time, Vector2 Way)> ways = new();

    private bool isPanning;

    protected override void Begin()
    {
        isPanning = false;
        ways.Clear();
    }

    protected override void Move(Vector2 step)
    {
        if (Fingers < leastFingers)
        {
            End();
            return;
        }
        ways.Enqueue((Time.Real, Way));
        while (ways.Count > 2 && ways.ElementAt(1).Time <= Time.Real - Frame) ways.Dequeue();
        isPanning |= Reach >= leastCentimetres;
        if (isPanning && step != Vector2.Zero) recognized.Raise(Position, step);
    }

    protected override void End()
    {
        if (!isPanning) return;
        isPanning = false;
        // A finger that rests before it lifts has stopped.
        var (time, way) = ways.Peek();
        completed.Raise((Way - way) * (float)(Frame / Math.Max(ways.Last().Time - time, Frame)));
    }
}
