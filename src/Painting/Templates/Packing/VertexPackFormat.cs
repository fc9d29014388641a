namespace Vuro.ToolKit.Painting.Packing;

/// <summary>How exactly vertices are stored: each alone, or as its difference from the one before.</summary>
public enum VertexPackFormat : byte
{
    Fixed16Bit = 0,
    Fixed12Bit = 1,
    Fixed8Bit = 2,
    Delta16Bit = 3,
    Delta12Bit = 4,
    Delta8Bit = 5,
}
