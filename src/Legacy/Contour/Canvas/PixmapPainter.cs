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
        if (Brush == null) return;
        if (Skipmap == null) PaintWithoutSkipmap<T>(Brush, target, x, y);
        else PaintWithSkipmap<T>(Brush, target, x, y, Skipmap);
    }

    public static void PaintWithoutSkipmap<T>(Pixmap<Color32> brush, Pixmap<Color32> target, int ofsX, int ofsY) where T : struct, IPaintOperation
    {
        var (x0, x1) = (Math.Max(0, ofsX), Math.Min(target.Width, ofsX + brush.Width));
        var (y0, y1) = (Math.Max(0, ofsY), Math.Min(target.Height, ofsY + brush.Height));
        for (var y = y0; y < y1; y++)
            for (var x = x0; x < x1; x++)
            {
                ref var pixel = ref target.Pixels[x + y * target.Width];
                pixel = T.Apply(brush[x - ofsX, y - ofsY], pixel);
            }
    }

    public static void PaintWithSkipmap<T>(Pixmap<Color32> brush, Pixmap<Color32> target, int ofsX, int ofsY, uint[] skip) where T : struct, IPaintOperation
    {
        var (x0, x1) = (Math.Max(0, ofsX), Math.Min(target.Width, ofsX + brush.Width));
        var (y0, y1) = (Math.Max(0, ofsY), Math.Min(target.Height, ofsY + brush.Height));
        for (var y = y0; y < y1; y++)
            for (var x = x0; x < x1;)
            {
                var j = x - ofsX + (y - ofsY) * brush.Width;
                var way = skip[j];
                if (way == 0)
                {
                    ref var pixel = ref target.Pixels[x + y * target.Width];
                    pixel = T.Apply(brush.Pixels[j], pixel);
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
}
