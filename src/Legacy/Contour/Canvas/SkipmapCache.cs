namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// For each small movement of a brush a table of the pixels that its next stamp needs to paint: all but those that are clear,
/// and those where the last stamp left the very same opaque colour. An entry is 0 for such a pixel, <see cref="End"/> when
/// none follows, and else the way to the next one: columns in the low 16 bits (signed), rows in the high ones.
/// </summary>
public sealed class SkipmapCache
{
    public const uint End = 0xFFFFFFFF;

    private int datasize;
    private uint[][]? skipmaps;
    private int radiusX, radiusY, windowW, windowH;

    public SkipmapCache() { }

    public SkipmapCache(Pixmap<Color32> pixmap, int rX, int rY) => Update(pixmap, rX, rY);

    /// <summary>The table for a movement; the one for no movement when it is a longer one; none before the first update.</summary>
    public uint[]? this[int dx, int dy] => skipmaps?[ID(dx, dy)];

    public int ID(int dx, int dy) => Math.Abs(dx) <= radiusX && Math.Abs(dy) <= radiusY
        ? dx + radiusX + windowW * (dy + radiusY)
        : radiusX + windowW * radiusY;

    /// <summary>Makes all tables anew.</summary>
    /// <param name="rX">The longest movement that has a table of its own; below 0 it stays as it was.</param>
    /// <param name="rY">See <paramref name="rX"/>.</param>
    public void Update(Pixmap<Color32>? pixmap, int rX, int rY)
    {
        if (pixmap == null || pixmap.Count == 0) return;
        if (rX >= 0) radiusX = rX;
        if (rY >= 0) radiusY = rY;
        (windowW, windowH, datasize) = (2 * radiusX + 1, 2 * radiusY + 1, pixmap.Count);
        if (skipmaps == null || skipmaps.Length < windowW * windowH) Array.Resize(ref skipmaps, windowW * windowH);
        for (var dy = -radiusY; dy <= radiusY; dy++)
            for (var dx = -radiusX; dx <= radiusX; dx++)
            {
                ref var table = ref skipmaps[ID(dx, dy)];
                if (table == null || table.Length < datasize) table = new uint[datasize];
                Fill(table, pixmap, dx, dy);
            }
    }

    private static void Fill(uint[] table, Pixmap<Color32> brush, int dx, int dy)
    {
        var (pixels, width, height) = (brush.Pixels, brush.Width, brush.Height);
        int nextX = 0, nextY = -1;
        for (var y = height - 1; y >= 0; y--)
            for (var x = width - 1; x >= 0; x--)
            {
                var i = x + y * width;
                var color = pixels[i];
                var isClear = color.A == 0;
                if (!isClear && (dx != 0 || dy != 0) && (uint)(x + dx) < (uint)width && (uint)(y + dy) < (uint)height)
                {
                    var before = pixels[i + dx + dy * width];
                    isClear = before.A == 255 && before.R == color.R && before.G == color.G && before.B == color.B;
                }
                if (!isClear)
                {
                    table[i] = 0;
                    (nextX, nextY) = (x, y);
                }
                else table[i] = nextY < 0 ? End : (uint)(ushort)(nextX - x) | (uint)(nextY - y) << 16;
            }
    }
}
