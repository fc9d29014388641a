using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.Legacy;

/// <summary>Tells recognisers what the pointer does, in the order in which they were added.</summary>
public sealed class GestureReader : GlobalSingletonBehaviour<GestureReader>
{
    private GestureRecognizer[] recognizers = [];
    private Vector2 position;
    private int finger;
    private bool isDown;

    public void Add(GestureRecognizer recognizer) => recognizers = [.. recognizers, recognizer];

    public void Remove(GestureRecognizer? recognizer) => recognizers = [.. recognizers.Where(r => r != recognizer)];

    protected override void Update()
    {
        var wasDown = isDown;
        isDown = Input.IsPointerDown && !(Input.Touches is [{ IsOver: true }]);
        var step = Vector2.Zero;
        if (isDown)
        {
            var leading = Input.Touches is [var touch, ..] ? touch.FingerId : PointerPoint.MouseId;
            if (wasDown && leading == finger) step = Input.PointerPosition - position;
            (position, finger) = (Input.PointerPosition, leading);
        }
        var hasGate = AppState.instance.isShowParentalGate;
        foreach (var recognizer in recognizers)
        {
            if (hasGate && !recognizer.IsOfGate)
            {
                recognizer.Rest();
                continue;
            }
            if (isDown && !wasDown) recognizer.Press(position);
            if (isDown) recognizer.Hold(position, step);
            else if (wasDown) recognizer.Lift();
        }
    }
}
