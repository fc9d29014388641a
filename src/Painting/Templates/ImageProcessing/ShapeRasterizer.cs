namespace Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

/// <summary>What the scan converters share. They report the pixels that a shape covers and write none themselves.</summary>
public abstract class ShapeRasterizer
{
    protected IntRect viewport;
    protected int orientation, culling;

    /// <summary>Only pixels in here are reported.</summary>
    public IntRect Viewport { set => viewport = value; }

    /// <summary>The shape runs the way round that is not wanted.</summary>
    public bool IsCulled => orientation * culling < 0;
}
