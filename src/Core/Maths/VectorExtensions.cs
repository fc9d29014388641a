/*
 * Converts between 2D and 3D vectors by adding or dropping z, and scales 2D ones component by
 * component.
 */
namespace Vuro.ToolKit.Core.Engine.Extensions;

public static class Vector2Extensions
{
    /// <summary>The smaller of the two numbers.</summary>
    public static float Min(this Vector2 v) => Math.Min(v.X, v.Y);

    /// <summary>
    /// A zero in f gives infinity or NaN, not an exception.
    /// </summary>
    public static Vector2 Divide(this Vector2 v, Vector2 f) => v / f;

    public static Vector2 Multiply(this Vector2 v, Vector2 f) => v * f;

    public static Vector3 To3D(this Vector2 v, float z = 0) => new(v, z);
}

public static class Vector3Extensions
{
    public static Vector2 To2D(this Vector3 v) => new(v.X, v.Y);
}
