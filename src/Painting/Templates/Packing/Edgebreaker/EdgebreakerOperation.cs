namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// How a visited triangle meets the border of what was visited before. Its tip is the corner opposite the edge over
/// which it was entered.
/// </summary>
public enum EdgebreakerOperation
{
    /// <summary>The triangle fills the rest of its border.</summary>
    End = 0,

    /// <summary>The tip is the next border vertex on the left.</summary>
    Left = 1,

    /// <summary>The tip is the next border vertex on the right.</summary>
    Right = 2,

    /// <summary>The tip lies elsewhere on the same border and cuts it in two.</summary>
    Split = 3,

    /// <summary>The tip is a vertex inside the mesh.</summary>
    Create = 4,

    /// <summary>The tip lies on the rim of a hole.</summary>
    Hole = 5,

    /// <summary>The tip lies on another border, which joins this one.</summary>
    Handle = 6,
}

/// <param name="Corner">The triangle's tip, as its place in the index array.</param>
/// <param name="Offset">Steps along the border to the tip, or vertices around a hole.</param>
/// <param name="Offset2">For a handle the rest of the border that it joins.</param>
/// <param name="Depth">For a handle how far below the current border that one waits.</param>
public readonly record struct EdgebreakerOperationInfo(EdgebreakerOperation Type, int Corner, int Offset = 0, int Offset2 = 0, int Depth = 0)
{
    /// <summary>What its largest number takes.</summary>
    internal int ValueBits => 32 - BitOperations.LeadingZeroCount((uint)(Offset | Offset2 | Depth));
}
