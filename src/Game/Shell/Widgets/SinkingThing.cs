namespace Game;

/// <summary>Presses a thing down onto its shadow while a finger holds the button around it.</summary>
public sealed class SinkingThing : Behaviour, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    /// <summary>Seconds to go down or come up.</summary>
    private const float Duration = 0.06f;

    /// <summary>What goes down.</summary>
    public Transform? thing;

    public float depth = 9.5f;

    private bool isHeld;
    private float sunk;

    public void OnPointerDown(PointerEvent pointer) => isHeld = true;
    public void OnPointerUp(PointerEvent pointer) => isHeld = false;
    public void OnPointerExit(PointerEvent pointer) => isHeld = false;
    public void OnMouseDownMT() => isHeld = true;
    public void OnMouseUpMT() => isHeld = false;
    public void OnMouseExitMT() => isHeld = false;

    protected override void OnDisable()
    {
        isHeld = false;
        Sink(0);
    }

    protected override void LateUpdate()
    {
        var step = Time.Delta / Duration;
        Sink(Math.Clamp(sunk + (isHeld ? step : -step), 0, 1));
    }

    private void Sink(float to)
    {
        if (to == sunk || thing is not { IsAlive: true }) return;
        var place = thing.LocalPosition;
        place.Y += (sunk - to) * depth;
        thing.LocalPosition = place;
        sunk = to;
    }
}
