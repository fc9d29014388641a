using System.Numerics;
using Vuro.ToolKit.Core.Engine.Utilities.Maths;

namespace Vuro.ToolKit.Painting;

/// <summary>Where on a canvas may be painted, and the way there from everywhere else. Places are map pixels.</summary>
public sealed class CanvasZone(PaintableCanvas canvas)
{
    private ZoneMap? map;

    /// <summary>Until then every place counts as inside.</summary>
    public bool IsReady => (map ??= canvas.Maps?.Zone) != null;

    /// <summary>Moves a pixel to the nearest one that may be painted.</summary>
    public void Snap(ref int x, ref int y)
    {
        if (IsReady) canvas.Move(ref x, ref y, map!.Distances);
    }

    public Int2D Snap(Int2D position)
    {
        Snap(ref position.X, ref position.Y);
        return position;
    }

    /// <param name="uv">In 0..1 of the canvas.</param>
    public bool IsInside(Vector2 uv) => IsInside((int)canvas.UvToSubPoint(uv).X, (int)canvas.UvToSubPoint(uv).Y);

    public bool IsInside(int x, int y) => Snap(new Int2D(x, y)) == new Int2D(x, y);
}
