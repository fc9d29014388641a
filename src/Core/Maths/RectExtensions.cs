/*
 * Grows rectangles by taking minima and maxima against a point; another rectangle is taken in
 * through two of its opposite corners.
 */
namespace Vuro.ToolKit.Core.Engine.Extensions;

public static class RectExtensions
{
    /// <summary>The rectangle grown to reach the point.</summary>
    public static Rect Enclose(this Rect rect, float x, float y) =>
        Rect.FromMinMax(Math.Min(x, rect.XMin), Math.Min(y, rect.YMin), Math.Max(x, rect.XMax), Math.Max(y, rect.YMax));

    /// <summary>The smallest rectangle that holds both.</summary>
    public static Rect Enclose(this Rect rect, Rect other) => rect.Enclose(other.XMin, other.YMin).Enclose(other.XMax, other.YMax);

    /// <summary>
    /// Writes the result back through the ref, so it needs a variable, not a property's value.
    /// </summary>
    public static void Encapsulate(this ref Rect rect, Vector2 point) => rect = rect.Enclose(point.X, point.Y);

    public static void Encapsulate(this ref Rect rect, Rect other) => rect = rect.Enclose(other);

    /// <summary>
    /// The depth is centred on centerZ: centerZ 2 with sizeZ 4 spans z from 0 to 4.
    /// </summary>
    public static Bounds ToBounds(this Rect rect, float centerZ = 0, float sizeZ = 0) =>
        new(new Vector3(rect.Center, centerZ), new Vector3(rect.Size, sizeZ));
}
