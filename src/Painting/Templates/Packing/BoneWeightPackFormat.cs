namespace Vuro.ToolKit.Painting.Packing;

public enum BoneWeightPackFormat : byte
{
    /// <summary>Always four bones.</summary>
    Full = 0,

    /// <summary>Only the bones that count; the last one's weight is what the others leave.</summary>
    Compact = 1,
}
