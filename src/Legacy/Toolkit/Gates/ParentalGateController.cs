namespace Vuro.ToolKit.Legacy;

/// <summary>Opens to two fingers that drag downwards. A touch of one finger closes it for good.</summary>
public sealed class ParentalGateController : BaseParentalGateController
{
    private const int Fingers = 2, LeastHeight = 480, GreatHeight = 990;

    private GestureRecognizer[] recognizers = [];
    private bool hadMultiTouch;
    private float? startHeight;
    private float height;

    /// <summary>Pixels that the fingers have to go down.</summary>
    private static int MagnitudeMoving => Screen.Height switch { < LeastHeight => 16, >= GreatHeight => 32, var height => height / 30 };

    protected override void Wake()
    {
        base.Wake();
        hadMultiTouch = Input.MultiTouch;
        Input.MultiTouch = true;
        recognizers =
        [
            new PanRecognizer(Follow, _ => Judge(), leastFingers: Fingers),
            new TapRecognizer(_ => DoAction(false), mostSeconds: 0.7f, mostFingers: 1),
        ];
        foreach (var recognizer in recognizers) GestureReader.instance?.Add(recognizer);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var recognizer in recognizers) GestureReader.instance?.Remove(recognizer);
        Input.MultiTouch = hadMultiTouch;
    }

    private void Follow(Vector2 place, Vector2 step)
    {
        startHeight ??= place.Y - step.Y;
        height = place.Y;
    }

    private void Judge()
    {
        if (startHeight - height > MagnitudeMoving) DoAction(true);
        startHeight = null;
    }
}
