using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Presses a thing down onto its shadow while the button on its object is held.</summary>
public sealed class SinkingThing : Behaviour
{
    /// <summary>Seconds to go down or come up.</summary>
    private const float Duration = 0.06f;

    /// <summary>What goes down.</summary>
    public Transform? thing;

    public float depth = 9.5f;

    private IPressable? button;
    private float sunk;

    protected override void Start() => button = GetComponent<IPressable>();

    protected override void OnDisable() => Sink(0);

    protected override void LateUpdate()
    {
        var step = Time.Delta / Duration;
        Sink(Math.Clamp(sunk + (button is { Press.IsHeld: true } ? step : -step), 0, 1));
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
