using Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.Convolution;

namespace Vuro.ToolKit.Utilities.ImageProcessing;

public static class PixmapResampling
{
    /// <summary>A smooth copy in another size.</summary>
    /// <param name="keepAspect">Fit the picture into that size instead of stretching it.</param>
    public static Pixmap<Color32> Resampled(this Pixmap<Color32> pixmap, int newWidth, int newHeight, bool keepAspect)
    {
        if (pixmap.IsAspectSizeSame(ref newWidth, ref newHeight, keepAspect)) return pixmap.Copy();
        var columns = new MagicKernel(pixmap.Width, newWidth);
        var rows = new MagicKernel(pixmap.Height, newHeight);
        var result = new Pixmap<Color32>(newWidth, newHeight);
        for (var y = 0; y < newHeight; y++)
            for (var x = 0; x < newWidth; x++)
            {
                var sum = Vector4.Zero;
                for (var row = rows.First(y); row <= rows.Last(y); row++)
                {
                    var rowSum = Vector4.Zero;
                    for (var column = columns.First(x); column <= columns.Last(x); column++)
                        rowSum += Color32Accumulator.ToVector(pixmap[column, row]) * columns.Weight(x, column);
                    sum += rowSum * rows.Weight(y, row);
                }
                result[x, y] = new Color32((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return result;
    }
}
