using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

/// <summary>Where on a canvas may be painted, and the way there from everywhere else.</summary>
public sealed class CanvasZone(PaintableCanvas canvas) : CanvasMap(canvas)
{
    private ZoneMap? map;

    protected override Pixmap<Short2D>? Ways => (map ??= Canvas.Maps?.Zone)?.Distances;
}
