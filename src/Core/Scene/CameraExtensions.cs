namespace Vuro.ToolKit.Core.Engine.Extensions;

public static class CameraExtensions
{
    /// <summary>The width and height of one pixel of the screen, in the world or in the space of a transform.</summary>
    /// <param name="z">The distance from the camera, which matters only with perspective.</param>
    public static Vector2 GetPixelSize(this Camera camera, Transform? transform = null, float z = 0)
    {
        var corner = Find(0, 0);
        return new Vector2(Vector3.Distance(corner, Find(1f / camera.PixelWidth, 0)), Vector3.Distance(corner, Find(0, 1f / camera.PixelHeight)));

        Vector3 Find(float x, float y)
        {
            var world = camera.ViewportToWorld(new Vector3(x, y, z));
            return transform.IsAlive() ? transform.InverseTransformPoint(world) : world;
        }
    }
}
