namespace Vuro.Engine;

/// <summary>The smaller copies of a picture, made here: a software renderer first compiles a shader for it, which the first picture of the game would wait for.</summary>
internal static class Mipmaps
{
    /// <summary>The same picture at half the size, four bytes a pixel; a side of one pixel stays.</summary>
    public static byte[] Halve(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var (right, up) = (width > 1 ? 4 : 0, height > 1 ? width * 4 : 0);
        var half = new byte[halfWidth * halfHeight * 4];
        for (var y = 0; y < halfHeight; y++)
        {
            var source = pixels[(2 * y * width * 4)..];
            var row = half.AsSpan(y * halfWidth * 4, halfWidth * 4);
            for (var i = 0; i < row.Length; i++)
            {
                var at = i / 4 * 8 + i % 4;
                row[i] = (byte)((source[at] + source[at + right] + source[at + up] + source[at + up + right] + 2) / 4);
            }
        }
        return half;
    }
}
