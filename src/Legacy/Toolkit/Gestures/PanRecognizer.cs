namespace Vuro.ToolKit.Legacy;

/// <summary>A pointer that drags something along.</summary>
/// <param name="recognized">Takes the present place and the pixels since the last call.</param>
/// <param name="completed">Takes the last step, as it would be at 60 frames a second.</param>
public sealed class PanRecognizer(Action<Vector2, Vector2> recognized, Action<Vector2> completed, float leastCentimetres = 0.5f, int leastFingers = 1) : GestureRecognizer
{
    private const double Frame = 1 / 60.0;

    /// <summary>Where the pointer was, from the last time that is a frame ago up to now.</summary>
    private readonly Queue<(double Time, Vector2 Place)> places = new();

    private bool isPanning;

    protected override void Begin()
    {
        isPanning = false;
        places.Clear();
    }

    protected override void Move(Vector2 step)
    {
        places.Enqueue((Time.Real, Position));
        while (places.Count > 2 && places.ElementAt(1).Time <= Time.Real - Frame) places.Dequeue();
        isPanning |= Reach >= leastCentimetres && Fingers >= leastFingers;
        if (isPanning && step != Vector2.Zero) recognized(Position, step);
    }

    protected override void End()
    {
        if (!isPanning) return;
        // A finger that rests before it lifts has stopped.
        var (time, place) = places.Peek();
        completed((Position - place) * (float)(Frame / Math.Max(places.Last().Time - time, Frame)));
    }
}
