namespace Vuro.ToolKit.Painting.Packing;

public enum SdfPackFormat : byte
{
    /// <summary>All pixels as they are.</summary>
    Full = 0,

    /// <summary>Exact values only where a channel changes sides; all others become its lowest or highest.</summary>
    EdgesOnly = 1,
}
