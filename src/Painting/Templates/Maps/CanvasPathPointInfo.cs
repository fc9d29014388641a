namespace Vuro.ToolKit.Painting;

/// <summary>A contour point as the dashes and the automatic painter need it; the position stays in map pixels.</summary>
public struct CanvasPathPointInfo(Vector2 position, float radius, float time)
{
    public Vector2 Position = position;
    public float Radius = radius;
    public float Time = time;
}
