namespace Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

/// <summary>
/// Reports the pixels whose centres lie in a triangle, with the weight of each vertex there. Triangles that share an
/// edge never report the same pixel.
/// </summary>
public sealed partial class TriangleRasterizer : ShapeRasterizer
{
    private const int SubpixelBits = 4;

    private Vector2 vertex0, vertex1, vertex2;
    private Vector2 barycentricFactor1, barycentricFactor2;

    public void Set(Vector2 vertex0, Vector2 vertex1, Vector2 vertex2)
    {
        (this.vertex0, this.vertex1, this.vertex2) = (vertex0, vertex1, vertex2);
        var edge0 = vertex1 - vertex0;
        var edge2 = vertex0 - vertex2;
        var area = edge0.X * edge2.Y - edge2.X * edge0.Y;
        orientation = area >= 0 ? 1 : -1;
        barycentricFactor1 = edge2 / area;
        barycentricFactor2 = edge0 / area;
    }

    /// <summary>An edge whose product with a way from its start is the share of the edge that the way covers; 0 for an edge without length.</summary>
    public static Vector2 ScaleEdge(Vector2 edge) => edge.LengthSquared() is > Numbers.Smallest and var length ? edge / length : default;

    /// <summary>The weights of the three vertices at a point; negative ones mean outside.</summary>
    public Vector3 GetBarycentric(Vector2 point)
    {
        var way = point - vertex0;
        var weight1 = way.X * barycentricFactor1.Y - way.Y * barycentricFactor1.X;
        var weight2 = way.X * barycentricFactor2.Y - way.Y * barycentricFactor2.X;
        return new Vector3(1 - weight1 - weight2, weight1, weight2);
    }

    /// <param name="extrapolate">Report every pixel of the viewport, also those outside the triangle.</param>
    public void ScanBarycentric(Action<int, int, Vector3> callback, bool extrapolate)
    {
        if (extrapolate)
        {
            for (var y = viewport.Min.Y; y < viewport.Max.Y; y++)
                for (var x = viewport.Min.X; x < viewport.Max.X; x++)
                    callback(x, y, GetBarycentric(new Vector2(x + 0.5f, y + 0.5f)));
        }
        else if (!IsCulled)
        {
            var helper = new RasterizationHelper(vertex0, vertex1, vertex2, orientation);
            if (helper.CalculateBoundaries(viewport)) helper.Rasterize(callback);
        }
    }
}
