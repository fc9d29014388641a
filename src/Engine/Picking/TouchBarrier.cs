namespace Vuro.Engine;

/// <summary>While it is on, only its own object and all below it take touches. Of several, the one that came last counts.</summary>
public sealed class TouchBarrier : SwitchableComponent
{
    private static readonly List<TouchBarrier> Live = [];

    public static bool IsUp => Live.Count > 0;

    /// <summary>Whether touches reach the object. Keys that press buttons ask this, too.</summary>
    public static bool Admits(SceneObject target) => !IsUp || target.Transform.IsChildOf(Live[^1].Transform);

    /// <summary>For some seconds nothing takes touches: nobody presses what has just arrived under the finger.</summary>
    /// <param name="place">What arrives; without it the barrier goes as well.</param>
    public static void HoldOff(Transform place, float seconds) =>
        Destroy(new SceneObject("Arriving", place).AddComponent<TouchBarrier>().Object, seconds);

    private protected override void TurnedOn() => Live.Add(this);

    private protected override void TurnedOff() => Live.Remove(this);
}
