using System.Runtime.InteropServices;
using Vuro.Engine;
using Vuro.ToolKit.Core.Engine.Utilities.Maths;

namespace Vuro.ToolKit.Painting;

/// <summary>Looks once at every pixel of a picture: which pixels of the smaller maps have paint, and what colour is it on average?</summary>
public sealed class PaintedPixels
{
    private Int2D size, subSize;
    private int[] subColumns = [];
    private long sumR, sumG, sumB, sumA, sumColorMax;

    /// <summary>One bit for each map pixel, row after row.</summary>
    public int[] Mask { get; private set; } = [];

    /// <summary>Premultiplied; transparent when nothing counted.</summary>
    public Color AverageColor => sumColorMax == 0
        ? Color.Clear
        : new Color((float)sumR / sumColorMax, (float)sumG / sumColorMax, (float)sumB / sumColorMax, (float)sumA / sumColorMax);

    public bool IsPainted(int subX, int subY) => (Mask[subX + subY * subSize.X >> 5] >> (subX + subY * subSize.X & 31) & 1) != 0;

    public void Reset(Int2D newSize, Int2D newSubSize)
    {
        (sumR, sumG, sumB, sumA, sumColorMax) = (0, 0, 0, 0, 0);
        if (size == newSize && subSize == newSubSize)
        {
            Mask.AsSpan().Clear();
            return;
        }
        (size, subSize) = (newSize, newSubSize);
        Mask = new int[(subSize.X * subSize.Y + 31) / 32];
        subColumns = new int[size.X];
        for (var x = 0; x < size.X; x++) subColumns[x] = Nearest(x, size.X, subSize.X);
    }

    /// <param name="pixels">Whole rows.</param>
    /// <param name="y">The first of them.</param>
    public void Add(ReadOnlySpan<Color32> pixels, int y, byte colorThreshold, byte alphaThreshold)
    {
        // A full channel always counts.
        int color = Math.Min(colorThreshold, (byte)254), alpha = Math.Min(alphaThreshold, (byte)254);
        for (; !pixels.IsEmpty; pixels = pixels[size.X..], y++)
        {
            var subRow = Nearest(y, size.Y, subSize.Y) * subSize.X;
            AddRow(pixels[..size.X], subRow, color, alpha);
        }
    }

    /// <summary>Writes pixels as they are saved: four bytes each, or one word of four bits a channel with red on top.</summary>
    public static void Store(ReadOnlySpan<Color32> pixels, Span<byte> target, int bytesPerPixel)
    {
        if (bytesPerPixel == 4)
        {
            MemoryMarshal.AsBytes(pixels).CopyTo(target);
            return;
        }
        for (var i = 0; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            target[2 * i] = (byte)(pixel.B & 0xF0 | pixel.A >> 4);
            target[2 * i + 1] = (byte)(pixel.R & 0xF0 | pixel.G >> 4);
        }
    }

    private void AddRow(ReadOnlySpan<Color32> row, int subRow, int colorThreshold, int alphaThreshold)
    {
        // A row of any canvas fits into 32 bits.
        int r = 0, g = 0, b = 0, a = 0, max = 0;
        var columns = subColumns.AsSpan(0, row.Length);
        for (var x = 0; x < row.Length; x++)
        {
            var pixel = row[x];
            int strongest = Math.Max(Math.Max(pixel.R, pixel.G), Math.Max(pixel.B, pixel.A));
            if (strongest > colorThreshold)
            {
                r += pixel.R;
                g += pixel.G;
                b += pixel.B;
                a += pixel.A;
                max += strongest;
            }
            if (strongest <= alphaThreshold) continue;
            var bit = subRow + columns[x];
            Mask[bit >> 5] |= 1 << bit;
        }
        sumR += r;
        sumG += g;
        sumB += b;
        sumA += a;
        sumColorMax += max;
    }

    private static int Nearest(int at, int size, int subSize) => (int)(((long)at * subSize + subSize / 2) / size);
}
