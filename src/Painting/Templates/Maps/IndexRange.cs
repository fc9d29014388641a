namespace Vuro.ToolKit.Painting;

/// <summary>The first and the last point of one contour path or filling area, both included.</summary>
public struct IndexRange(ushort min, ushort max)
{
    public ushort Min = min, Max = max;
}
