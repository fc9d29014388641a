using Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Stamps a small picture into others. Within a stroke it leaves out what the stamp before painted already.</summary>
public sealed class PixmapPainter
{
    private static readonly CircleRasterizer circleRasterizer = new();

    private SkipmapCache? skipmap_cache = new();
    private int prev_x, prev_y;

    /// <summary>The stamp.</summary>
    public Pixmap<Color32>? Brush { get; private set; }

    /// <summary>What the next stamp leaves out; none paints every pixel.</summary>
    public uint[]? Skipmap { get; private set; }

    public bool IsStroke { get; private set; }

    /// <summary>A white disc with a soft edge.</summary>
    public static Pixmap<Color32> CircleBrush(float size, float feather) => CircleBrush(size, feather, new Color32(255, 255, 255));

    public static Pixmap<Color32> CircleBrush(float size, float feather, Color32 color)
    {
        var width = (int)MathF.Ceiling(size);
        var brush = new Pixmap<Color32>(width, width);
        circleRasterizer.Viewport = brush.Rect;
        circleRasterizer.Set((width - 1) / 2f, (width - 1) / 2f, (width - feather) / 2);
        circleRasterizer.ScanAntialiased((x, y, coverage) => brush[x, y] = color.SetA((byte)(coverage * 255)), feather);
        return brush;
    }

    public void SetBrush(Pixmap<Color32>? brush) => SetBrush(brush, brush == null ? null : new SkipmapCache(brush, 1, 1));

    /// <summary>Another stamp begins a new stroke.</summary>
    public void SetBrush(Pixmap<Color32>? brush, SkipmapCache? cache)
    {
        (Brush, skipmap_cache) = (brush, cache);
        EndStroke();
    }

    public void SetSkipmap(int dx, int dy) => Skipmap = skipmap_cache?[dx, dy];

    public void EndStroke()
    {
        IsStroke = false;
        SetSkipmap(0, 0);
    }

    /// <summary>Tells where the next stamp comes. Staying in place leaves out no more than before.</summary>
    public void Move(int x, int y, bool endStroke)
    {
        if (endStroke) EndStroke();
        if (IsStroke)
        {
            if (x == prev_x && y == prev_y) return;
            SetSkipmap(x - prev_x, y - prev_y);
        }
        IsStroke = true;
        (prev_x, prev_y) = (x, y);
    }

    /// <summary>Stamps the brush with its first pixel at (x, y) of the picture.</summary>
    public void Paint<T>(Pixmap<Color32> target, int x, int y) where T : struct, IPaintOperation
    {
        if (Brush != null) Walk(Brush.Size, target.Size, x, y, Skipmap, new Painting<T>(Brush.Pixels, target.Pixels));
    }

    /// <summary>As <see cref="Paint{T}(Pixmap{Color32}, int, int)"/>, in a way of the caller's own.</summary>
    /// <param name="operation">Makes the new colour from the brush's and the old one.</param>
    public void Blend(Pixmap<Color32> target, int x, int y, Func<Color32, Color32, Color32> operation)
    {
        if (Brush != null) Blend(Brush, target, x, y, operation, Skipmap);
    }

    /// <summary>Lays any kind of brush over any kind of picture, and leaves it to the caller what happens to each pixel.</summary>
    /// <param name="offsetX">Where in the picture the brush's first pixel lies; what hangs over is left out.</param>
    /// <param name="offsetY">See <paramref name="offsetX"/>.</param>
    /// <param name="operation">Gets the places of a pixel in the brush and in the picture, row after row.</param>
    /// <param name="skipmap">Pixels of the brush to leave out, see <see cref="SkipmapCache"/>.</param>
    public static void Paint<T, T2>(Pixmap<T> brush, Pixmap<T2> target, int offsetX, int offsetY, Action<int, int> operation, uint[]? skipmap = null) =>
        Walk(brush.Size, target.Size, offsetX, offsetY, skipmap, new Calling(operation));

    /// <inheritdoc cref="Paint{T, T2}"/>
    /// <param name="operation">Makes the picture's new pixel from the brush's and the old one.</param>
    public static void Blend<T, T2>(Pixmap<T> brush, Pixmap<T2> target, int offsetX, int offsetY, Func<T, T2, T2> operation, uint[]? skipmap = null)
    {
        var (from, to) = (brush.Pixels, target.Pixels);
        Paint(brush, target, offsetX, offsetY, (j, i) => to[i] = operation(from[j], to[i]), skipmap);
    }

    private static void Walk<T>(Int2D brush, Int2D target, int ofsX, int ofsY, uint[]? skip, T step) where T : struct, IStep
    {
        var (x0, x1) = (Math.Max(0, ofsX), Math.Min(target.X, ofsX + brush.X));
        var (y0, y1) = (Math.Max(0, ofsY), Math.Min(target.Y, ofsY + brush.Y));
        for (var y = y0; y < y1; y++)
            for (var x = x0; x < x1;)
            {
                var j = x - ofsX + (y - ofsY) * brush.X;
                var way = skip == null ? 0 : skip[j];
                if (way == 0)
                {
                    step.Take(j, x + y * target.X);
                    x++;
                    continue;
                }
                if (way == SkipmapCache.End) return;
                // A jump may land left of the picture, on a later row.
                y += (int)(way >> 16);
                if (y >= y1) return;
                x = x + (short)way is var landed && landed < x0 ? x0 : landed;
            }
    }

    /// <summary>What happens to one pixel. Structs, so that nothing is called for each.</summary>
    private interface IStep
    {
        void Take(int j, int i);
    }

    private readonly struct Painting<T>(Color32[] brush, Color32[] target) : IStep where T : struct, IPaintOperation
    {
        public void Take(int j, int i) => target[i] = T.Apply(brush[j], target[i]);
    }

    private readonly struct Calling(Action<int, int> operation) : IStep
    {
        public void Take(int j, int i) => operation(j, i);
    }
}
