using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting.Utilities;

/// <summary>Finds the middle lines of a shape from the distance field of what is outside it.</summary>
public sealed class DistanceFieldSkeletonizer : IDisposable
{
    private readonly Material matMedialAxis = new(Shader.Find("Vuro.ToolKit.Painting/DistanceField/MedialAxis"));
    private float radius;

    /// <summary>Middle points nearer to the edge than this share of the mean are left out.</summary>
    public float RadiusThreshold { get; set; } = 0.25f;

    public float SmoothFactor { get; set; } = 0.5f;
    public int SmoothSteps { get; set; } = 20;

    /// <summary>The farthest that smoothing may move a point, in pixels.</summary>
    public float SmoothLimit { get; set; } = 2;

    /// <summary>Branches of so many pixels vanish.</summary>
    public int PruneCount { get; set; } = 2;

    /// <summary>Branches up to this length vanish; 0 does not measure them.</summary>
    public float PruneLength { get; set; }

    /// <summary>How far the lines may run from the true middle, as a share of the longer side.</summary>
    public float SimplifyTolerance { get; set; } = 0.001f;

    /// <summary>The lines in pixels of the field, and the mean distance to the edge.</summary>
    public (List<List<Vector2>> Sections, float Radius) Skeleton(Texture field)
    {
        var axis = RenderMedialAxis(field);
        var graph = BuildGraph(axis, RadiusThreshold);
        graph.Prune(PruneCount, PruneLength);
        graph.Smooth(SmoothFactor, SmoothSteps, SmoothLimit, 2, 2);
        graph.Simplify(SimplifyTolerance * Math.Max(axis.Width, axis.Height));
        return (graph.ExtractSections(), radius);
    }

    /// <summary>The middle lines pixel by pixel, as they were found.</summary>
    /// <param name="axis">From <see cref="RenderMedialAxis"/>.</param>
    /// <param name="radiusThreshold">As <see cref="RadiusThreshold"/>.</param>
    public SkeletonGraph BuildGraph(Pixmap<Color32> axis, float radiusThreshold)
    {
        var tracer = new MedialAxisTracer(axis);
        var graph = tracer.BuildGraph(radiusThreshold);
        radius = tracer.Radius;
        return graph;
    }

    public Pixmap<Color32> RenderMedialAxis(Texture field)
    {
        var found = DistanceFieldRenderer.Step(field, matMedialAxis, 0);
        var cleaned = DistanceFieldRenderer.Step(found, matMedialAxis, 1);
        found.Dispose();
        var picture = cleaned.ToTexture2D(TextureFormat.ARGB32, mipChain: false);
        cleaned.Dispose();
        var pixmap = new Pixmap<Color32>(picture.GetPixels32(), field.Width, field.Height);
        picture.Dispose();
        return pixmap;
    }

    public void Dispose() => matMedialAxis.Dispose();
}
