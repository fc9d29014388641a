using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

/// <summary>Knows for every place of a canvas the way to the nearest goal of one kind. Places are map pixels.</summary>
public abstract class CanvasMap(PaintableCanvas canvas)
{
    protected PaintableCanvas Canvas { get; } = canvas;

    /// <summary>None until the map is ready.</summary>
    protected abstract Pixmap<Short2D>? Ways { get; }

    public bool IsReady => Ways != null;

    /// <summary>Moves a pixel to the nearest goal; until the map is ready every place counts as one.</summary>
    public void Snap(ref int x, ref int y)
    {
        if (Ways is { } ways) Move(ref x, ref y, ways);
    }

    /// <summary>Goes where the way at a pixel leads.</summary>
    internal static void Move(ref int x, ref int y, Pixmap<Short2D> ways)
    {
        (x, y) = (Math.Clamp(x, 0, ways.Width - 1), Math.Clamp(y, 0, ways.Height - 1));
        var way = ways[x, y];
        // Maps without any goal lead out of themselves.
        (x, y) = (Math.Clamp(x + way.X, 0, ways.Width - 1), Math.Clamp(y + way.Y, 0, ways.Height - 1));
    }

    public Int2D Snap(Int2D position)
    {
        Snap(ref position.X, ref position.Y);
        return position;
    }

    /// <param name="uv">In 0..1 of the canvas.</param>
    public bool IsInside(Vector2 uv) => Snap(ToPixel(uv)) == ToPixel(uv);

    public bool IsInside(int x, int y) => Snap(new Int2D(x, y)) == new Int2D(x, y);

    protected Int2D ToPixel(Vector2 uv) => new((int)(uv.X * Canvas.SubWidth), (int)(uv.Y * Canvas.SubHeight));
}
