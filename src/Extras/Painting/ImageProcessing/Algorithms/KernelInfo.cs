namespace Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Convolution;

/// <summary>Which old pixels a new one is mixed from.</summary>
public struct KernelInfo
{
    /// <summary>Where its weights begin in the table of all weights.</summary>
    public short ki;

    /// <summary>The first and the last old pixel.</summary>
    public short min;
    public int max;
}
