namespace Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

/// <summary>A disc with a soft edge, measured at the whole pixel positions.</summary>
public sealed class CircleRasterizer : ShapeRasterizer
{
    private Vector2 center;
    private float absRadius;

    public void Set(float centerX, float centerY, float radius)
    {
        center = new Vector2(centerX, centerY);
        absRadius = MathF.Abs(radius);
        orientation = radius >= 0 ? 1 : -1;
    }

    /// <summary>Reports every pixel of the disc's box with its coverage, also where that is 0.</summary>
    /// <param name="feather">Width of the soft edge, half of it outside the radius.</param>
    public void ScanAntialiased(Action<int, int, float> callback, float feather)
    {
        if (IsCulled) return;
        feather = Math.Clamp(feather, 0, 2 * absRadius);
        var outer = absRadius + feather / 2;
        var inner = absRadius - feather / 2;
        var minX = Math.Max((int)MathF.Floor(center.X - outer), viewport.Min.X);
        var maxX = Math.Min((int)MathF.Ceiling(center.X + outer), viewport.Max.X - 1);
        var minY = Math.Max((int)MathF.Floor(center.Y - outer), viewport.Min.Y);
        var maxY = Math.Min((int)MathF.Ceiling(center.Y + outer), viewport.Max.Y - 1);
        for (var y = minY; y <= maxY; y++)
            for (var x = minX; x <= maxX; x++)
            {
                var squared = (y - center.Y) * (y - center.Y) + (x - center.X) * (x - center.X);
                callback(x, y, squared < inner * inner ? 1
                    : squared >= outer * outer ? 0
                    : (absRadius - MathF.Sqrt(squared)) / feather + 0.5f);
            }
    }
}
