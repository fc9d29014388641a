namespace Game;

/// <summary>What the drawing says of a part that a child can paint.</summary>
public sealed class FigurePart : Component
{
    /// <summary>The body part that a tap here means, such as "ArmLeft"; a part with one has a collider of its own shape.</summary>
    public string Touch = "";

    /// <summary>The step of the lesson that paints it, from 1.</summary>
    public int Step;
}
