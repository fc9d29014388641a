using Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Convolution;

namespace Vuro.ToolKit.Utilities.ImageProcessing;

public static class PixmapResampling
{
    /// <summary>A smooth copy in another size.</summary>
    /// <param name="keepAspect">Fit the picture into that size instead of stretching it.</param>
    public static Pixmap<Color32> Resampled(this Pixmap<Color32> pixmap, int newWidth, int newHeight, bool keepAspect)
    {
        if (pixmap.IsAspectSizeSame(ref newWidth, ref newHeight, keepAspect)) return pixmap.Copy();
        MagicKernel.CalculateKernels(pixmap.Width, pixmap.Height, newWidth, newHeight, out var columns, out var rows, out var columnWeights, out var rowWeights);
        var result = new Pixmap<Color32>(newWidth, newHeight);
        for (var y = 0; y < newHeight; y++)
            for (var x = 0; x < newWidth; x++)
            {
                var sum = Vector4.Zero;
                var (fromRows, fromColumns) = (rows[y], columns[x]);
                for (var row = (int)fromRows.min; row <= fromRows.max; row++)
                {
                    var rowSum = Vector4.Zero;
                    for (var column = (int)fromColumns.min; column <= fromColumns.max; column++)
                        rowSum += Color32Accumulator.ToVector(pixmap[column, row]) * columnWeights[fromColumns.ki + column - fromColumns.min];
                    sum += rowSum * rowWeights[fromRows.ki + row - fromRows.min];
                }
                result[x, y] = new Color32((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return result;
    }
}
