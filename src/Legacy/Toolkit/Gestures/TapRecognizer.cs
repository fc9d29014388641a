namespace Vuro.ToolKit.Legacy;

/// <summary>A short press without much movement.</summary>
public sealed class TapRecognizer(Action<Vector2> recognized, float mostSeconds = 1, float mostCentimetres = 1.1f, int mostFingers = int.MaxValue) : GestureRecognizer
{
    protected override void End()
    {
        if (Time.Real - StartTime <= mostSeconds && Reach <= mostCentimetres && MostFingers <= mostFingers) recognized.Raise(Position);
    }
}
