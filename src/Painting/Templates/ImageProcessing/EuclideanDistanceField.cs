namespace Vuro.ToolKit.Utilities.ImageProcessing.Algorithms.DistanceField;

/// <summary>
/// Passes the nearest seed on from neighbour to neighbour: down and up the rows, both ways along each. Exact for one
/// seed; between several a pixel may keep one that is a little farther than the nearest.
/// </summary>
public static class EuclideanDistanceField
{
    /// <summary>Rewrites the map in place, in whole numbers only.</summary>
    public static void DistanceTransform(Pixmap<Short2D> pixmap)
    {
        var (width, height) = (pixmap.Width, pixmap.Height);
        var pixels = pixmap.Pixels.AsSpan(0, pixmap.Count);
        if (width == 1) TransformColumn(pixels);
        else if (width > 1) TransformRows(pixels, width, height);
    }

    private static void TransformColumn(Span<Short2D> pixels)
    {
        for (var y = 1; y < pixels.Length; y++) Nearest.At(pixels, y).Try(pixels, y - 1, 0, -1).Store(pixels, y);
        for (var y = pixels.Length - 2; y >= 0; y--) Nearest.At(pixels, y).Try(pixels, y + 1, 0, 1).Store(pixels, y);
    }

    private static void TransformRows(Span<Short2D> pixels, int width, int height)
    {
        for (var y = 0; y < height; y++)
        {
            var row = y * width;
            for (var x = 1; x < width; x++)
            {
                var i = row + x;
                var best = Nearest.At(pixels, i);
                if (y > 0) best = best.Try(pixels, i - width - 1, -1, -1).Try(pixels, i - width, 0, -1);
                best = best.Try(pixels, i - 1, -1, 0);
                if (y > 0 && x < width - 1) best = best.Try(pixels, i - width + 1, 1, -1);
                best.Store(pixels, i);
            }
            for (var i = row + width - 2; i >= row; i--) Nearest.At(pixels, i).Try(pixels, i + 1, 1, 0).Store(pixels, i);
        }
        for (var y = height - 1; y >= 0; y--)
        {
            var row = y * width;
            for (var x = width - 2; x >= 0; x--)
            {
                var i = row + x;
                var best = Nearest.At(pixels, i);
                if (y < height - 1) best = best.Try(pixels, i + width + 1, 1, 1).Try(pixels, i + width, 0, 1);
                best = best.Try(pixels, i + 1, 1, 0);
                if (y < height - 1 && x > 0) best = best.Try(pixels, i + width - 1, -1, 1);
                best.Store(pixels, i);
            }
            for (var i = row + 1; i < row + width; i++) Nearest.At(pixels, i).Try(pixels, i - 1, -1, 0).Store(pixels, i);
        }
    }

    /// <summary>The best offset found for one pixel so far; an equally near one found later does not replace it.</summary>
    private readonly struct Nearest(Short2D offset)
    {
        private readonly Short2D offset = offset;
        private readonly int length = offset.X * offset.X + offset.Y * offset.Y;

        public static Nearest At(Span<Short2D> pixels, int index) => new(pixels[index]);

        public Nearest Try(Span<Short2D> pixels, int neighbour, int stepX, int stepY)
        {
            var near = pixels[neighbour];
            var candidate = new Nearest(new Short2D(near.X + stepX, near.Y + stepY));
            return candidate.length < length ? candidate : this;
        }

        public void Store(Span<Short2D> pixels, int index) => pixels[index] = offset;
    }
}
