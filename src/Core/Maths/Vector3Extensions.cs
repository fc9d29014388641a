/*
 * Flattens a 3D vector by dropping z, without projecting or scaling.
 */
namespace Vuro.ToolKit.Core.Engine.Extensions;

public static class Vector3Extensions
{
    public static Vector2 To2D(this Vector3 v) => new(v.X, v.Y);
}
