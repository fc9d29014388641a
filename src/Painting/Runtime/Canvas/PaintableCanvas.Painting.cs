namespace Vuro.ToolKit.Painting;

// Everything that changes the paint.
public sealed partial class PaintableCanvas
{
    private static readonly VertexBatch Polygon = new();
    private static Material? lerpMaterial;

    private static Material LerpMaterial => Material.Shared(ref lerpMaterial, "Vuro.ToolKit.Painting/LerpLayer");

    /// <summary>Keeps the picture from before the strokes that are going on, so that these can be seen through.</summary>
    public bool UseExtraLayer
    {
        get => ExtraLayer != null;
        set
        {
            if (value == UseExtraLayer || MainLayer == null) return;
            ExtraLayer = value ? MakeRenderTexture(Width, Height, MainLayer) : ExtraLayer.Dispose();
            ExtraLayerChanged.CallEach(l => l(this, value));
        }
    }

    /// <summary>Makes the strokes of the extra layer's time part of the picture, as strongly as they were shown.</summary>
    public void SyncExtraLayer()
    {
        if (ExtraLayer == null || MainLayer == null) return;
        LerpMaterial.Color = Color.White.WithAlpha(Numbers.Clamp01(Opacity));
        ExtraLayer.Blit(null, MainLayer, LerpMaterial);
        Graphics.Copy(ExtraLayer, MainLayer);
        ExtraLayerSynced.CallEach(this, static (l, canvas) => l(canvas));
    }

    /// <summary>Lets a caller draw into the paint: the main layer is the active target, and places are canvas pixels.</summary>
    /// <param name="resources">What the drawing needs, for those who want to repeat it later.</param>
    public void Paint(Action<PaintableCanvas> callback, params EngineObject?[] resources)
    {
        if (IsLocked || MainLayer == null) return;
        // What a drawing that fails has left is paint, too.
        ChangeCount++;
        Analyzer.AnalysisRestartRequired = 1;
        using (MainLayer.Activate()) callback(this);
        OnPaintAction.CallEach(l => l(this, callback, resources));
    }

    public void Paint(Action callback, params EngineObject?[] resources) => Paint(_ => callback(), resources);

    /// <summary>
    /// Draws an outline into the active target, in its pixels, as triangles that all start at the first point. A hollow one is
    /// filled rightly only by a material that counts how often they lie over each other.
    /// </summary>
    /// <param name="uvMatrix">From the pixels to the coordinates of the texture.</param>
    /// <param name="uvIndex">Which texture coordinates these are, 0 or 1; the others stay 0.</param>
    /// <param name="texture">Stands in for the material's main texture.</param>
    /// <param name="part">In pixels; what lies outside stays as it is. None is all of the target.</param>
    public static void DrawPolygon(IList<Vector2> shape, in Matrix4x4 uvMatrix, int uvIndex, Material? material, Texture? texture = null, Rect? part = null)
    {
        Polygon.Clear();
        for (var i = 0; i < shape.Count; i++)
        {
            var uv = new Vector3(Vector2.Transform(shape[i], uvMatrix), 0);
            Polygon.AddVertex(new Vertex(new Vector3(shape[i], 0), new Color32(255, 255, 255), uvIndex == 0 ? uv : default, uvIndex == 1 ? uv : default));
            if (i > 1) Polygon.AddTriangle(0, i - 1, i);
        }
        Graphics.Draw(new DrawCall { Material = material, MainTexture = texture, Vertices = Polygon, Clip = part });
    }

    /// <returns>The number of splats.</returns>
    public int Paint(PaintingTrajectory? trajectory)
    {
        if (IsLocked || MainLayer == null) return 0;
        var splats = TrajectoryTracer.Trace(this, trajectory);
        NoteChange(splats, trajectory != null);
        return splats;
    }

    /// <returns>The number of splats of all together.</returns>
    public int Paint(IReadOnlyList<PaintingTrajectory?> trajectories)
    {
        if (IsLocked || MainLayer == null) return 0;
        var (splats, isAny) = (0, false);
        for (var i = 0; i < trajectories.Count; i++)
        {
            splats += TrajectoryTracer.Trace(this, trajectories[i]);
            isAny |= trajectories[i] != null;
        }
        NoteChange(splats, isAny);
        return splats;
    }

    /// <summary>Where each change ends a measurement, the child's resting hand counts as one too.</summary>
    private void NoteChange(int splats, bool isStroke)
    {
        if (splats > 0) ChangeCount++;
        if (Analyzer.AutoRestartAnalysis ? splats > 0 : isStroke) Analyzer.AnalysisRestartRequired = 1;
    }
}
