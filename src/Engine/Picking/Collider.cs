namespace Vuro.Engine;

/// <summary>A shape by which rays, and with them the pointer, find its object. It follows mirrored and flattened scales.</summary>
public abstract class Collider : SwitchableComponent
{
    /// <summary>All that are on, in the order in which they went on.</summary>
    internal static readonly List<Collider> Live = [];

    /// <summary>The box around the shape in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Tests this collider alone, also while it is switched off.</summary>
    public abstract bool Raycast(in Ray ray, float distance, out RaycastHit hit);

    private protected override void TurnedOn() => Live.Add(this);

    private protected override void TurnedOff() => Live.Remove(this);
}
