using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.Legacy;

/// <summary>Tells recognisers what the pointer does, in the order in which they were added.</summary>
public sealed class GestureReader : GlobalSingletonBehaviour<GestureReader>
{
    private GestureRecognizer[] recognizers = [];
    private Vector2 position;
    private bool isDown;

    public void Add(GestureRecognizer recognizer) => recognizers = [.. recognizers, recognizer];

    public void Remove(GestureRecognizer? recognizer) => recognizers = [.. recognizers.Where(r => r != recognizer)];

    protected override void Update()
    {
        var wasDown = isDown;
        isDown = Input.IsPointerDown && !(Input.Touches is [{ IsOver: true }]);
        if (isDown) position = Input.PointerPosition;
        foreach (var recognizer in recognizers)
        {
            if (isDown && !wasDown) recognizer.Press(position);
            if (isDown) recognizer.Hold(position);
            else if (wasDown) recognizer.Lift();
        }
    }
}
