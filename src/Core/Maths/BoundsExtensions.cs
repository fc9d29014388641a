namespace Vuro.ToolKit.Core.Engine.Extensions;

public static class BoundsExtensions
{
    /// <summary>A corner of the box: on each axis the lower side for an index of 0 or less, else the upper one.</summary>
    public static Vector3 GetVertex(this Bounds bounds, int indexX, int indexY, int indexZ)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        return new Vector3(indexX > 0 ? max.X : min.X, indexY > 0 ? max.Y : min.Y, indexZ > 0 ? max.Z : min.Z);
    }

    /// <summary>The box seen from the front.</summary>
    public static Rect ToRect(this Bounds bounds) => new(bounds.Min.To2D(), bounds.Size.To2D());
}
