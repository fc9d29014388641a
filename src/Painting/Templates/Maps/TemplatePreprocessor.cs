using Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// Turns a template into the maps that a painting is measured against. What needs the template is taken from it at once;
/// the long work is done by a worker.
/// </summary>
public sealed class TemplatePreprocessor
{
    private readonly int subWidth, subHeight;
    private readonly byte[] sdfPixels;
    private readonly int sdfWidth, sdfHeight;
    private readonly int[] triangles;
    private readonly Vector2[] uvs;
    private readonly float radiusRelative;
    private readonly CanvasContourPointInfo[] contourPointInfos;

    /// <param name="subScale">Size of the maps against the layer's, 0 to 1.</param>
    /// <param name="useMainThread">Make all maps before returning.</param>
    public TemplatePreprocessor(int layerWidth, int layerHeight, float subScale, PaintableTemplate template, bool useMainThread)
    {
        subScale = Numbers.Clamp01(subScale);
        subWidth = Math.Max(1, (int)(layerWidth * subScale));
        subHeight = Math.Max(1, (int)(layerHeight * subScale));
        sdfPixels = template.FinalPixels;
        (sdfWidth, sdfHeight) = (template.FinalTexture?.Width ?? 0, template.FinalTexture?.Height ?? 0);
        triangles = template.FinalMesh is { } mesh ? mesh.Triangles.ToArray() : [];
        uvs = triangles.Length > 0 ? template.FinalMesh!.Uv0.ToArray() : [];
        radiusRelative = template.ContourRadiusRelative;
        var paths = template.ContourPaths ?? new ContourPaths(template.FinalRect);
        (var points, var ranges, contourPointInfos) =
            ContourPoints.Calculate(paths, template.FinalRect, template.ContourRadius, subWidth, subHeight);
        Maps = new TemplateMaps(subWidth, subHeight, points, ranges,
            Array.ConvertAll(contourPointInfos, info => new CanvasPathPointInfo(info.Position, info.Radius, info.Time)));
        if (useMainThread) Preprocess();
        else ThreadPool.QueueUserWorkItem(_ => Preprocess());
    }

    public TemplateMaps Maps { get; }

    /// <summary>Moves and scales one rectangle onto another.</summary>
    public static Matrix4x4 RectToRectMatrix(Rect from, Rect to)
    {
        var scale = to.Size / from.Size;
        var matrix = Matrix4x4.CreateScale(scale.X, scale.Y, 1);
        matrix.Translation = new Vector3(to.Min - scale * from.Min, 0);
        return matrix;
    }

    private void Preprocess()
    {
        try
        {
            var fillings = new FillingBoundaries(subWidth, subHeight);
            var zone = InterpolateSdf(fillings);
            zone.DistanceTransform();
            Maps.Zone = new ZoneMap(zone);

            var triangleIndices = RasterizeTriangles();
            Maps.Triangles = new TriangleMap(triangleIndices);

            var contours = PreprocessContours(triangleIndices, zone);
            Maps.Contours = contours;

            Maps.Fillings = fillings.Preprocess(contours.Distances, radiusRelative * Math.Max(subWidth, subHeight));
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            Maps.HasFailed = true;
        }
    }

    /// <summary>Finds for every map pixel whether it may be painted, and whether it is in a filling area.</summary>
    private Pixmap<Short2D> InterpolateSdf(FillingBoundaries fillings)
    {
        var zone = MakeDistances();
        if (sdfPixels.Length == 0) return zone;
        var sampler = new DistanceSampler(sdfPixels, sdfWidth, sdfHeight, subWidth, subHeight);
        for (var y = 0; y < subHeight; y++)
            for (var x = 0; x < subWidth; x++)
            {
                if (sampler.IsInZone(x, y)) zone[x, y] = default;
                fillings.Add(x, y, sampler.IsFilled(x, y));
            }
        fillings.SortAreas(sampler.FindArea, sampler.FindGap);
        return zone;
    }

    /// <summary>Where triangles overlap, the first one keeps the pixel.</summary>
    private Pixmap<ushort> RasterizeTriangles()
    {
        for (var i = 0; i < uvs.Length; i++) uvs[i] *= new Vector2(subWidth, subHeight);
        var indices = new Pixmap<ushort>(subWidth, subHeight);
        var rasterizer = new TriangleRasterizer { Viewport = indices.Rect };
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var number = (ushort)(i / 3 + 1);
            rasterizer.Set(uvs[triangles[i]], uvs[triangles[i + 1]], uvs[triangles[i + 2]]);
            rasterizer.ScanBarycentric((x, y, _) =>
            {
                if (indices[x, y] == 0) indices[x, y] = number;
            }, extrapolate: false);
        }
        return indices;
    }

    private ContourMap PreprocessContours(Pixmap<ushort> triangleIndices, Pixmap<Short2D> zone)
    {
        var distances = MakeDistances();
        var indices = new Pixmap<ushort>(subWidth, subHeight);
        for (var i = 0; i < contourPointInfos.Length; i++)
        {
            var pixel = Maps.ContourPoints[i].Origin;
            if ((uint)pixel.X < (uint)subWidth && (uint)pixel.Y < (uint)subHeight)
            {
                distances[pixel.X, pixel.Y] = default;
                indices[pixel.X, pixel.Y] = (ushort)(i + 1);
            }
            Attach(ref contourPointInfos[i], FindTriangle(pixel, triangleIndices, zone));
        }
        distances.DistanceTransform();
        if (contourPointInfos.Length > 0)
            for (var y = 0; y < subHeight; y++)
                for (var x = 0; x < subWidth; x++)
                    if (distances[x, y] is var way && way != default)
                        indices[x, y] = indices.Get(x + way.X, y + way.Y, 0);
        return new ContourMap(contourPointInfos, distances, indices);
    }

    /// <summary>The triangle under the nearest pixel of the zone; the first one where there is none.</summary>
    private int FindTriangle(Short2D pixel, Pixmap<ushort> triangleIndices, Pixmap<Short2D> zone)
    {
        var (x, y) = (Math.Clamp((int)pixel.X, 0, subWidth - 1), Math.Clamp((int)pixel.Y, 0, subHeight - 1));
        var way = zone[x, y];
        return Math.Max(triangleIndices.Get(x + way.X, y + way.Y, 0) - 1, 0);
    }

    /// <summary>Ties a contour point to a triangle, also from outside of it, so that it moves with the mesh.</summary>
    private void Attach(ref CanvasContourPointInfo info, int triangle)
    {
        if (triangles.Length == 0) return;
        var corner = uvs[triangles[triangle * 3]];
        var a = uvs[triangles[triangle * 3 + 1]] - corner;
        var b = uvs[triangles[triangle * 3 + 2]] - corner;
        var place = info.Position - corner;
        var area = a.X * b.Y - a.Y * b.X;
        info.Triangle = triangle;
        if (area == 0) return;
        info.Barycentric1 = (b.Y * place.X - b.X * place.Y) / area;
        info.Barycentric2 = (a.X * place.Y - a.Y * place.X) / area;
    }

    private Pixmap<Short2D> MakeDistances() =>
        new(subWidth, subHeight, PixmapDistanceFields.FarOffset(subWidth, subHeight));
}
