namespace Vuro.ToolKit.Painting.Recording.PaintableCanvasRecorderInternal;

// What was drawn on a canvas.

internal sealed class PaintActionRecord(Action<PaintableCanvas> paintAction, EngineObject?[] resources) : PaintableCanvasRecord
{
    internal override void Reproduce(CanvasReproducer replay)
    {
        using (replay.Canvas.MainLayer.Activate()) paintAction(replay.Canvas);
    }

    public override void Dispose()
    {
        foreach (var resource in resources) resource.Dispose();
    }
}

/// <param name="AxisX">Half the splat's width and, in the next one, height, in canvas pixels.</param>
internal readonly record struct SplatInfo(int FrameIndex, Color32 Color, Vector2 Position, Vector2 AxisX, Vector2 AxisY);

internal sealed class TrajectoryRecord(PaintingBrush brush, Shader? shader, Material? material, PaintingTool.MaterialTweakerHandler? materialTweaker)
    : PaintableCanvasRecord
{
    private static readonly VertexBatch Batch = new();

    public List<SplatInfo> Splats { get; } = [];

    internal override void Reproduce(CanvasReproducer replay)
    {
        TrajectoryTracer.SetupBrush(replay.Canvas, brush, shader, material, materialTweaker);
        Batch.Clear();
        foreach (var splat in Splats)
            Batch.AddQuad(splat.Position, splat.AxisX, splat.AxisY, PaintingBrush.AtlasFrameUv(splat.FrameIndex, brush.Wrap), splat.Color);
        TrajectoryTracer.Draw(replay.Canvas, Batch);
    }
}

internal sealed class FillingShapeRecord(int index, Vector2[] shape) : PaintableCanvasRecord
{
    internal override void Reproduce(CanvasReproducer replay)
    {
        replay.Canvas.Fillings.EnforcePolygons = true;
        replay.Canvas.Fillings.SetShape(index, shape);
    }
}

internal sealed class FillingColorRecord(int index, Color color) : PaintableCanvasRecord
{
    internal override void Reproduce(CanvasReproducer replay) => replay.Canvas.Fillings.SetColor(index, color);
}

internal sealed class FillingPatternRecord(int index, Texture? pattern) : PaintableCanvasRecord
{
    internal override void Reproduce(CanvasReproducer replay) => replay.Canvas.Fillings.SetPattern(index, pattern);
}

internal sealed class FillingMatrixRecord(int index, Matrix4x4 matrix) : PaintableCanvasRecord
{
    internal override void Reproduce(CanvasReproducer replay) => replay.Canvas.Fillings.SetMatrix(index, matrix);
}
