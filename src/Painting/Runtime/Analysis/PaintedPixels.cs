namespace Vuro.ToolKit.Painting;

/// <summary>Knows of a picture which pixels of the smaller maps have paint, and what colour it is on average.</summary>
public sealed class PaintedPixels
{
    private Int2D size, subSize;
    private int[] subColumns = [], subRows = [];
    private Sums[] rows = [];

    /// <summary>One bit for each map pixel, row after row.</summary>
    public int[] Mask { get; private set; } = [];

    /// <summary>Premultiplied; transparent when nothing counted.</summary>
    public Color AverageColor
    {
        get
        {
            var (r, g, b, a, max) = (0L, 0L, 0L, 0L, 0L);
            foreach (ref readonly var row in rows.AsSpan()) (r, g, b, a, max) = (r + row.R, g + row.G, b + row.B, a + row.A, max + row.Max);
            return max == 0 ? Color.Clear : new Color((float)r / max, (float)g / max, (float)b / max, (float)a / max);
        }
    }

    /// <summary>A row of any canvas fits into 32 bits.</summary>
    private record struct Sums(int R, int G, int B, int A, int Max);

    public bool IsPainted(int subX, int subY) => (Mask[subX + subY * subSize.X >> 5] >> (subX + subY * subSize.X) & 1) != 0;

    /// <summary>Begins with nothing painted.</summary>
    public void Reset(Int2D newSize, Int2D newSubSize)
    {
        (size, subSize) = (newSize, newSubSize);
        Mask = new int[(subSize.X * subSize.Y + 31) / 32];
        rows = new Sums[size.Y];
        (subColumns, subRows) = (FindSubPixels(size.X, subSize.X), FindSubPixels(size.Y, subSize.Y));
    }

    /// <summary>Looks again at some rows of the picture.</summary>
    public void Measure(ReadOnlySpan<Color32> picture, int firstRow, int endRow, byte colorThreshold, byte alphaThreshold)
    {
        // A map pixel covers several rows, and one of them is enough to make it a painted one.
        while (firstRow > 0 && subRows[firstRow - 1] == subRows[firstRow]) firstRow--;
        while (endRow < size.Y && subRows[endRow] == subRows[endRow - 1]) endRow++;
        Clear(subRows[firstRow] * subSize.X, (subRows[endRow - 1] + 1) * subSize.X);
        // A full channel always counts.
        int color = Math.Min(colorThreshold, (byte)254), alpha = Math.Min(alphaThreshold, (byte)254);
        for (var y = firstRow; y < endRow; y++)
            rows[y] = Measure(picture.Slice(y * size.X, size.X), subRows[y] * subSize.X, color, alpha);
    }

    /// <summary>Four bits a channel, in words with red on top.</summary>
    public static byte[] ToSmallPixels(ReadOnlySpan<Color32> pixels)
    {
        var small = new byte[pixels.Length * 2];
        for (var i = 0; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            small[2 * i] = (byte)(pixel.B & 0xF0 | pixel.A >> 4);
            small[2 * i + 1] = (byte)(pixel.R & 0xF0 | pixel.G >> 4);
        }
        return small;
    }

    private Sums Measure(ReadOnlySpan<Color32> row, int subRow, int colorThreshold, int alphaThreshold)
    {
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
        return new Sums(r, g, b, a, max);
    }

    private void Clear(int firstBit, int endBit)
    {
        for (; firstBit < endBit && (firstBit & 31) != 0; firstBit++) Mask[firstBit >> 5] &= ~(1 << firstBit);
        for (; endBit > firstBit && (endBit & 31) != 0; endBit--) Mask[endBit - 1 >> 5] &= ~(1 << endBit - 1);
        Mask.AsSpan(firstBit >> 5, endBit - firstBit >> 5).Clear();
    }

    private static int[] FindSubPixels(int size, int subSize)
    {
        var found = new int[size];
        for (var i = 0; i < size; i++) found[i] = (int)(((long)i * subSize + subSize / 2) / size);
        return found;
    }
}
