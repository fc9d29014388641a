namespace Vuro.ToolKit.Painting;

/// <summary>A point of a contour. Segments that meet share the same object.</summary>
public sealed class ContourPoint(Vector2 position, float scale = 1)
{
    private Vector2 position = ContourPaths.ClampInto(ContourPaths.PointRange, position);
    private float scale = ClampScale(scale);

    /// <summary>Place within the contour's rectangle, 0 to 1 on both axes.</summary>
    public Vector2 Position
    {
        get => position;
        set => position = ContourPaths.ClampInto(ContourPaths.PointRange, value);
    }

    /// <summary>Thickness of the line here against the contour's own, 0 to 4.</summary>
    public float Scale
    {
        get => scale;
        set => scale = ClampScale(value);
    }

    public bool Coincides(Vector2 position) => this.position == position;

    public bool Coincides(ContourPoint? other) => other != null && Coincides(other.position);

    private static float ClampScale(float scale) => MathUtils.NanClamp(scale, 0, ContourPaths.MaxScale);
}
