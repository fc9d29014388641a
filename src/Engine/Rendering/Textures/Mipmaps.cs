namespace Vuro.Engine;

/// <summary>The smaller copies of a picture, made here: a software renderer first compiles a shader for it, which the first picture of the game would wait for.</summary>
internal static class Mipmaps
{
    /// <summary>Fills in the same picture at half the size, four bytes a pixel; a side of one pixel stays.</summary>
    public static void Halve(ReadOnlySpan<byte> pixels, int width, int height, Span<byte> half)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var (stepX, stepY) = ((float)width / halfWidth, (float)height / halfHeight);
        for (var y = 0; y < halfHeight; y++)
        {
            var (bottom, top, up) = Between(y, stepY);
            for (var x = 0; x < halfWidth; x++)
            {
                var (left, right, aside) = Between(x, stepX);
                for (var part = 0; part < 4; part++)
                {
                    var below = Mix(pixels[(bottom * width + left) * 4 + part], pixels[(bottom * width + right) * 4 + part], aside);
                    var above = Mix(pixels[(top * width + left) * 4 + part], pixels[(top * width + right) * 4 + part], aside);
                    half[(y * halfWidth + x) * 4 + part] = (byte)(Mix(below, above, up) + 0.5f);
                }
            }
        }
    }

    /// <summary>The two pixels beside the middle of a larger one, and the second one's share. An odd side has no pairs that fit.</summary>
    private static (int First, int Second, float Share) Between(int at, float step)
    {
        var middle = (at + 0.5f) * step - 0.5f;
        var first = (int)middle;
        return (first, step > 1 ? first + 1 : first, middle - first);
    }

    private static float Mix(float first, float second, float share) => first + (second - first) * share;
}
