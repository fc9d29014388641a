namespace Vuro.ToolKit.Legacy;

/// <summary>A press that stays where it is.</summary>
public sealed class LongPressRecognizer(Action<Vector2> recognized, Action completed, float leastSeconds, float mostCentimetres = 1.1f) : GestureRecognizer
{
    private bool isPressed, isOver;

    protected override void Begin() => isPressed = isOver = false;

    protected override void Move(Vector2 step)
    {
        isOver |= Reach > mostCentimetres;
        if (isOver || isPressed || Time.Real - StartTime < leastSeconds) return;
        isPressed = true;
        recognized.Raise(Position);
    }

    protected override void End()
    {
        if (isPressed) completed.Raise();
    }
}
