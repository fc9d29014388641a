namespace Vuro.ToolKit.Legacy;

/// <summary>A quick movement to the left or right, told as soon as it is long enough.</summary>
/// <param name="recognized">Takes the speed in centimetres a second, below 0 to the left.</param>
/// <param name="variance">How many centimetres up or down there may be.</param>
public sealed class SwipeRecognizer(Action<float> recognized, float leastCentimetres = 1, float variance = 1.5f) : GestureRecognizer
{
    private bool isOver;

    protected override void Begin() => isOver = false;

    protected override void Move(Vector2 step)
    {
        if (isOver) return;
        isOver = ToCentimetres(MathF.Abs(Way.Y)) > variance;
        if (isOver || ToCentimetres(MathF.Abs(Way.X)) < leastCentimetres) return;
        isOver = true;
        recognized.Raise(ToCentimetres(Way.X) / MathF.Max((float)(Time.Real - StartTime), 0.001f));
    }
}
