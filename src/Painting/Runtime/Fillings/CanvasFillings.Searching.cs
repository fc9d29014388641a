namespace Vuro.ToolKit.Painting;

// Which area lies at a place.
public sealed partial class CanvasFillings
{
    /// <summary>The area at a place in 0..1 of the canvas, the last one where several lie over each other; -1 for none.</summary>
    public int GetIndex(Vector2 uv)
    {
        if (!Initialize(true)) return -1;
        var point = uv * (Vector2)canvas.Size;
        var shapes = GetShapes(false, false) ?? [];
        for (var i = shapes.Length - 1; i >= 0; i--)
            if ((WindingNumber(point, shapes[i]) & 1) != 0) return i;
        return -1;
    }

    /// <summary>The template's area at a pixel of the maps, or the nearest one; -1 for none.</summary>
    /// <param name="useMask">Outside of all areas, only one whose edge the pixel still belongs to.</param>
    /// <param name="insideOnly">Only an area that the pixel lies in.</param>
    public int GetIndex(int x, int y, bool useMask, bool insideOnly)
    {
        if (!IsReady || Points.Length == 0) return -1;
        Clamp(ref x, ref y);
        if (insideOnly && (Indices![x, y] & 1) == 0 || useMask && Indices![x, y] == 0) return -1;
        if (!insideOnly && !useMask) CanvasMap.Move(ref x, ref y, Distances!);
        return Points[Indices![x, y] >> 1].RangeIndex;
    }

    public bool IsInside(Vector2 uv, bool edge) => GetIndex(uv) >= 0;

    /// <summary>Whether a pixel of the maps lies in an area, or on the edge of one.</summary>
    public bool IsInside(int x, int y, bool edge) => Snap(new Int2D(x, y), edge) == new Int2D(x, y);

    /// <summary>Moves a pixel of the maps to the nearest one in an area.</summary>
    /// <param name="edge">To the nearest one on an edge, also from inside.</param>
    public void Snap(ref int x, ref int y, bool edge)
    {
        if (!IsReady) return;
        Clamp(ref x, ref y);
        if (edge || (Indices![x, y] & 1) == 0) CanvasMap.Move(ref x, ref y, Distances!);
    }

    public Int2D Snap(Int2D position, bool edge)
    {
        Snap(ref position.X, ref position.Y, edge);
        return position;
    }

    /// <summary>How many times a closed outline runs round a point; an odd number means inside.</summary>
    public static int WindingNumber(Vector2 point, IList<Vector2> polygon)
    {
        var winding = 0;
        if (polygon.Count == 0) return winding;
        var from = polygon[^1];
        for (var i = 0; i < polygon.Count; i++)
        {
            var to = polygon[i];
            if (from.Y <= point.Y)
            {
                if (to.Y > point.Y && WindingNumberCrossing(from, to, point) > 0) winding++;
            }
            else if (to.Y <= point.Y && WindingNumberCrossing(from, to, point) < 0) winding--;
            from = to;
        }
        return winding;
    }

    /// <summary>Positive when the third point lies to the left of the way from the first to the second.</summary>
    public static float WindingNumberCrossing(Vector2 p0, Vector2 p1, Vector2 p2) =>
        (p1.X - p0.X) * (p2.Y - p0.Y) - (p1.Y - p0.Y) * (p2.X - p0.X);

    private void Clamp(ref int x, ref int y) =>
        (x, y) = (Math.Clamp(x, 0, Indices!.Width - 1), Math.Clamp(y, 0, Indices.Height - 1));
}
