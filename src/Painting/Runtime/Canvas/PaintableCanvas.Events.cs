namespace Vuro.ToolKit.Painting;

// For those who watch the painting. They must not draw while a trajectory is being traced.
public sealed partial class PaintableCanvas
{
    public delegate void ExtraLayerChangeHandler(PaintableCanvas canvas, bool useExtraLayer);
    public delegate void ExtraLayerSyncHandler(PaintableCanvas canvas);
    public delegate void PaintActionHandler(PaintableCanvas canvas, Action<PaintableCanvas> callback, EngineObject?[] resources);
    public delegate void TrajectoryStartHandler(PaintableCanvas canvas, PaintingBrush brush, Shader? shader, Material? material, PaintingTool.MaterialTweakerHandler? materialTweaker);
    public delegate void TrajectoryEndHandler(PaintableCanvas canvas);
    public delegate void TrajectoryAdvanceHandler(PaintableCanvas canvas, Vector2 position);
    public delegate void TrajectorySplatHandler(PaintableCanvas canvas, PaintingBrush brush, int frameIndex, Color32 color, Vector2 position, Vector2 axisX, Vector2 axisY);
    public delegate void FillingShapeChangeHandler(PaintableCanvas canvas, int index, IEnumerable<Vector2> shape);
    public delegate void FillingColorChangeHandler(PaintableCanvas canvas, int index, Color color);
    public delegate void FillingPatternChangeHandler(PaintableCanvas canvas, int index, Texture? texture);
    public delegate void FillingMatrixChangeHandler(PaintableCanvas canvas, int index, Matrix4x4 matrix);

    /// <summary>The extra layer was made or removed.</summary>
    public ExtraLayerChangeHandler? ExtraLayerChanged;

    /// <summary>The strokes since the last time became part of the picture below them.</summary>
    public ExtraLayerSyncHandler? ExtraLayerSynced;

    /// <summary>Something was drawn by a caller's own code.</summary>
    public PaintActionHandler? OnPaintAction;

    public TrajectoryStartHandler? TrajectoryStarted;
    public TrajectoryEndHandler? TrajectoryEnded;

    /// <summary>Comes for every sample.</summary>
    public TrajectoryAdvanceHandler? TrajectoryAdvanced;

    public TrajectorySplatHandler? TrajectorySplatted;
    public FillingShapeChangeHandler? FillingShapeChanged;
    public FillingColorChangeHandler? FillingColorChanged;
    public FillingPatternChangeHandler? FillingPatternChanged;
    public FillingMatrixChangeHandler? FillingMatrixChanged;
}
