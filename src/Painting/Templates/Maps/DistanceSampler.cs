namespace Vuro.ToolKit.Painting;

/// <summary>Reads a template's distance texture at the pixels of a map of any other size.</summary>
internal sealed class DistanceSampler
{
    private const float Edge = 127.5f;

    private readonly byte[] texels;
    private readonly int width;
    private readonly (int First, int Second, float Weight)[] columns, rows;
    private readonly int[] areas, gaps;

    public DistanceSampler(byte[] texels, int width, int height, int subWidth, int subHeight)
    {
        (this.texels, this.width) = (texels, width);
        columns = FindTexels(subWidth, width);
        rows = FindTexels(subHeight, height);
        var isFilled = new bool[width * height];
        for (var i = 0; i < isFilled.Length; i++) isFilled[i] = texels[i * 3] > Edge;
        areas = new Patches(isFilled, width, diagonal: false).Numbers;
        gaps = new Patches(Array.ConvertAll(isFilled, filled => !filled), width, diagonal: true).Numbers;
    }

    public bool IsFilled(int x, int y) => Read(x, y, 0) >= Edge;

    public bool IsInZone(int x, int y) => Read(x, y, 1) >= Edge;

    /// <summary>The number of the filling area that a filled pixel belongs to, the same at every size of the map.</summary>
    public int FindArea(int x, int y) => areas[FindTexel(x, y, isFilled: true)];

    /// <summary>The number of the space between areas that an empty pixel belongs to, likewise.</summary>
    public int FindGap(int x, int y) => gaps[FindTexel(x, y, isFilled: false)];

    /// <summary>The texel that says most clearly what the pixel is.</summary>
    private int FindTexel(int x, int y, bool isFilled)
    {
        var ((left, right, _), (below, above, _)) = (columns[x], rows[y]);
        var (best, found) = (-1, 0);
        foreach (var texel in (ReadOnlySpan<int>)[left + below * width, right + below * width, left + above * width, right + above * width])
        {
            var certainty = isFilled ? texels[texel * 3] : byte.MaxValue - texels[texel * 3];
            if (certainty > best) (best, found) = (certainty, texel);
        }
        return found;
    }

    private float Read(int x, int y, int channel)
    {
        var ((left, right, weightX), (below, above, weightY)) = (columns[x], rows[y]);
        return float.Lerp(
            float.Lerp(texels[(left + below * width) * 3 + channel], texels[(right + below * width) * 3 + channel], weightX),
            float.Lerp(texels[(left + above * width) * 3 + channel], texels[(right + above * width) * 3 + channel], weightX), weightY);
    }

    /// <summary>For each map pixel the two texels around its centre, and how far it is from the first to the second.</summary>
    private static (int, int, float)[] FindTexels(int subSize, int size)
    {
        var texels = new (int, int, float)[subSize];
        for (var i = 0; i < subSize; i++)
        {
            var place = (i + 0.5f) * size / subSize - 0.5f;
            var first = (int)MathF.Floor(place);
            texels[i] = (Math.Max(first, 0), Math.Min(first + 1, size - 1), place - first);
        }
        return texels;
    }
}
