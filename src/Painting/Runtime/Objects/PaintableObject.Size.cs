namespace Vuro.ToolKit.Painting;

// How large the object is in the world and on the screen.
public sealed partial class PaintableObject
{
    public Vector2 WorldSize()
    {
        if (!template.IsAlive()) return default;
        var (rect, matrix) = (template.FinalRect, Transform.LocalToWorld);
        return new Vector2(Vector3.TransformNormal(new Vector3(rect.Width, 0, 0), matrix).Length(),
            Vector3.TransformNormal(new Vector3(0, rect.Height, 0), matrix).Length());
    }

    /// <summary>In pixels of the screen.</summary>
    public Vector2 ScreenSize(Camera? camera)
    {
        if (!template.IsAlive() || !camera.IsAlive()) return default;
        var rect = template.FinalRect;
        return rect.Size * (MaxScreenSize(camera, rect, Transform.LocalToWorld) / Math.Max(rect.Width, rect.Height));
    }

    /// <summary>The longer side of a rectangle in pixels of the screen.</summary>
    private static float MaxScreenSize(Camera camera, Rect rect, in Matrix4x4 matrix)
    {
        var longer = Math.Max(new Vector3(matrix.M11, matrix.M12, matrix.M13).Length() * rect.Width,
            new Vector3(matrix.M21, matrix.M22, matrix.M23).Length() * rect.Height);
        var seenHeight = camera.IsOrthographic
            ? 2 * camera.OrthographicSize
            : camera.WorldToScreen(matrix.Translation).Z * 2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        return longer * camera.PixelHeight / seenHeight;
    }
}
