namespace Vuro.ToolKit.Legacy;

/// <summary>Looks for one kind of movement of the pointer.</summary>
public abstract class GestureRecognizer
{
    /// <summary>Where a press must begin, in pixels of the screen; none is all of it.</summary>
    public Rect? Area;

    /// <summary>Belongs to a gate for grown-ups: while one shows, all others rest.</summary>
    public bool IsOfGate;

    protected Vector2 Position { get; private set; }
    protected double StartTime { get; private set; }

    /// <summary>Pixels from the start to here. What lies between two fingers does not count when the next one leads.</summary>
    protected Vector2 Way { get; private set; }

    /// <summary>Centimetres from the start to the farthest place since.</summary>
    protected float Reach { get; private set; }

    /// <summary>Those that are down; a mouse counts as one.</summary>
    protected static int Fingers => Math.Max(Input.Touches.Count(static t => !t.IsOver), 1);

    /// <summary>The most that were down together since the start.</summary>
    protected int MostFingers { get; private set; }

    protected static float ToCentimetres(float pixels) => pixels / PlatformUtils.PixelsPerCm;

    private bool isTracking;

    internal void Press(Vector2 position)
    {
        isTracking = Area?.Contains(position) != false;
        if (!isTracking) return;
        (Position, StartTime, Way, Reach, MostFingers) = (position, Time.Real, Vector2.Zero, 0, 1);
        Begin();
    }

    /// <summary>In every frame while the pointer is down.</summary>
    internal void Hold(Vector2 position, Vector2 step)
    {
        if (!isTracking) return;
        Position = position;
        Way += step;
        MostFingers = Math.Max(MostFingers, Fingers);
        Reach = MathF.Max(Reach, ToCentimetres(Way.Length()));
        Move(step);
    }

    internal void Lift()
    {
        if (!isTracking) return;
        isTracking = false;
        End();
    }

    /// <summary>Ends what has begun. A press that is cut short is no tap.</summary>
    internal void Rest()
    {
        Reach = float.PositiveInfinity;
        Lift();
    }

    protected virtual void Begin() { }

    /// <param name="step">Pixels since the last frame.</param>
    protected virtual void Move(Vector2 step) { }

    protected virtual void End() { }
}
