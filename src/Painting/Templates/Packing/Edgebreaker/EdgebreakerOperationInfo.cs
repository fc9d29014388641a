namespace Vuro.ToolKit.Painting.Packing;

/// <param name="Corner">The triangle's tip, as its place in the index array.</param>
/// <param name="Offset">Steps along the border to the tip, or vertices around a hole.</param>
/// <param name="Offset2">For a handle the rest of the border that it joins.</param>
/// <param name="Depth">For a handle how far below the current border that one waits.</param>
public readonly record struct EdgebreakerOperationInfo(EdgebreakerOperation Type, int Corner, int Offset = 0, int Offset2 = 0, int Depth = 0)
{
    /// <summary>What its largest number takes.</summary>
    internal int ValueBits => 32 - BitOperations.LeadingZeroCount((uint)(Offset | Offset2 | Depth));
}
