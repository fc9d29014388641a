namespace Vuro.ToolKit.Legacy;

/// <summary>Looks for one kind of movement of the pointer.</summary>
public abstract class GestureRecognizer
{
    /// <summary>Where a press must begin, in pixels of the screen; none is all of it.</summary>
    public Rect? Area;

    protected Vector2 Start { get; private set; }
    protected Vector2 Position { get; private set; }
    protected double StartTime { get; private set; }

    /// <summary>Centimetres from the start to the farthest place since.</summary>
    protected float Reach { get; private set; }

    /// <summary>The most that were down together since the start; a mouse counts as one.</summary>
    protected int Fingers { get; private set; }

    protected static float ToCentimetres(float pixels) => pixels / PlatformUtils.PixelsPerCm;

    private bool isTracking;

    internal void Press(Vector2 position)
    {
        isTracking = Area?.Contains(position) != false;
        if (!isTracking) return;
        (Start, Position, StartTime, Reach, Fingers) = (position, position, Time.Real, 0, 1);
        Begin();
    }

    /// <summary>In every frame while the pointer is down.</summary>
    internal void Hold(Vector2 position)
    {
        if (!isTracking) return;
        var step = position - Position;
        Position = position;
        Fingers = Math.Max(Fingers, Input.Touches.Count);
        Reach = MathF.Max(Reach, ToCentimetres((position - Start).Length()));
        Move(step);
    }

    internal void Lift()
    {
        if (isTracking) End();
        isTracking = false;
    }

    protected virtual void Begin() { }

    /// <param name="step">Pixels since the last frame.</param>
    protected virtual void Move(Vector2 step) { }

    protected virtual void End() { }
}
