using Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.DistanceField;

namespace Vuro.ToolKit.Utilities.ImageProcessing;

/// <summary>Distance maps kept as the way from each pixel to its nearest seed.</summary>
public static class PixmapDistanceFields
{
    /// <summary>
    /// Replaces every pixel by the offset to the nearest seed. Seeds hold (0, 0), all others
    /// <see cref="FarOffset"/> when it begins.
    /// </summary>
    public static void DistanceTransform(this Pixmap<Short2D> pixmap) => EuclideanDistanceField.DistanceTransform(pixmap);

    /// <summary>What a pixel that is no seed holds before the transform: farther than anything in the map.</summary>
    public static Short2D FarOffset(int width, int height) => new(2 * width, 2 * height);
}
