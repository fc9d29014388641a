namespace Vuro.ToolKit.Painting;

/// <summary>The dash pattern of one subpath.</summary>
public struct ContourDashInfo(float factor, float tiling, float offset)
{
    /// <summary>The dashed share of each period.</summary>
    public float Factor = factor;

    /// <summary>Number of periods along the subpath; 0 or less means no dashes.</summary>
    public float Tiling = tiling;

    /// <summary>Where the pattern begins, in periods.</summary>
    public float Offset = offset;
}
