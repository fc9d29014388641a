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
        // First across, then up: each row is blended only once.
        var across = new Vector4[newWidth * pixmap.Height];
        Parallel.For(0, pixmap.Height, row =>
        {
            for (var x = 0; x < newWidth; x++)
            {
                var from = columns[x];
                var sum = Vector4.Zero;
                for (var column = (int)from.min; column <= from.max; column++)
                    sum += Color32Accumulator.ToVector(pixmap[column, row]) * columnWeights[from.ki + column - from.min];
                across[x + row * newWidth] = sum;
            }
        });
        var result = new Pixmap<Color32>(newWidth, newHeight);
        Parallel.For(0, newHeight, y =>
        {
            var from = rows[y];
            for (var x = 0; x < newWidth; x++)
            {
                var sum = Vector4.Zero;
                for (var row = (int)from.min; row <= from.max; row++) sum += across[x + row * newWidth] * rowWeights[from.ki + row - from.min];
                result[x, y] = new Color32((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        });
        return result;
    }
}
