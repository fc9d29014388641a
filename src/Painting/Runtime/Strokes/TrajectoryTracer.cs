using static Vuro.ToolKit.Painting.PaintingDynamicsTargets;

namespace Vuro.ToolKit.Painting;

/// <summary>Lays splats along a trajectory: some by the way that was covered, some by the time it took. They are drawn all at once.</summary>
public static class TrajectoryTracer
{
    private static readonly VertexBatch Batch = new();
    private static readonly SplatState Current = new(), Step = new(), Splat = new();
    private static readonly Material Plain = new((Shader?)null);
    private static Material? splatMaterial;

    /// <summary>Draws into the canvas's main layer.</summary>
    /// <returns>The number of splats.</returns>
    public static int Trace(PaintableCanvas canvas, PaintingTrajectory? trajectory)
    {
        if (trajectory is not { Samples: { Count: > 0 } samples, Stroke: { Tool: { } tool } stroke }) return 0;
        var share = 1f / samples.Count;
        Current.Set(trajectory.TargetsOld);
        Step.SetStep(Current, trajectory.TargetsNew, share);
        var mappings = tool.Dynamics is { IsAlive: true } dynamics ? dynamics.Mappings : [];
        var hasDynamics = Array.Exists(mappings, static m => m.IsForSplats);
        var brush = SetupBrush(canvas, stroke, tool.MaterialTweaker);
        var (trace, count) = (new TraceState(trajectory), 0);
        Batch.Clear();
        for (var i = 0; i < samples.Count; i++)
        {
            canvas.TrajectoryAdvanced.CallEach((canvas, samples[i].Position), static (l, x) => l(x.canvas, x.Position));
            trace.SampleIndex = i;
            for (; trajectory.SpacingLength >= 0 || trajectory.RateTime >= 0; count++)
            {
                if (hasDynamics) Splat.Set(Current, mappings, trace);
                else Splat.Set(Current);
                CountDown(trajectory);
                DrawSplat(canvas, brush, tool.Colors, samples[i].Position);
            }
            Current.Add(Step);
            trajectory.SpacingLength += trajectory.AccumulatedLength * share * trajectory.SpacingFactor;
            trajectory.RateTime += stroke.DeltaTime * share * trajectory.RateFactor;
            trace.DynamicsFactor += share;
        }
        Draw(canvas, Batch);
        canvas.TrajectoryEnded.CallEach(canvas, static (l, canvas) => l(canvas));
        return count;
    }

    /// <summary>
    /// Does what the first splat of a tool would have to wait for, such as compiling its shader: up to a tenth of a second. Call it
    /// when the tool is chosen.
    /// </summary>
    public static void Prepare(PaintableCanvas canvas, PaintingTool tool)
    {
        if (canvas.MainLayer == null) return;
        SetupBrush(canvas, tool.Brush, ShaderOf(tool), tool.PaintMaterial, tool.MaterialTweaker);
        DrawNothing(canvas, splatMaterial!);
    }

    /// <summary>Compiles the shader of a tool that may be chosen later. The one in use stays as it is.</summary>
    public static void PrepareShader(PaintableCanvas canvas, PaintingTool tool)
    {
        if (canvas.MainLayer == null || ShaderOf(tool) is not { IsAlive: true } shader) return;
        var material = new Material(shader);
        if (tool.PaintMaterial is { IsAlive: true } own) material.CopyPropertiesFrom(own);
        material.MainTexture = PaintingBrush.AtlasTexture;
        DrawNothing(canvas, material);
    }

    private static void DrawNothing(PaintableCanvas canvas, Material material)
    {
        Batch.Clear();
        Batch.AddQuad(default, Rect.Unit, default);
        Graphics.Draw(new DrawCall { Target = canvas.MainLayer, Material = material, Vertices = Batch });
    }

    /// <summary>Makes the material with which splats are drawn ready.</summary>
    /// <returns>The brush that is used: a plain one where none is given.</returns>
    public static PaintingBrush SetupBrush(PaintableCanvas canvas, PaintingBrush? brush, Shader? shader, Material? material,
        PaintingTool.MaterialTweakerHandler? materialTweaker)
    {
        if (!brush.IsAlive()) brush = PaintingTool.DefaultBrush;
        if (brush != PaintingBrush.Active) PaintingBrush.Active = brush;
        if (!shader.IsAlive()) shader = PaintingTool.DefaultPaintShader;
        if (!splatMaterial.IsAlive()) splatMaterial = new Material(shader);
        splatMaterial.Shader = shader;
        // Nothing may stay of the tool before.
        splatMaterial.CopyPropertiesFrom(material.IsAlive() ? material : Plain);
        splatMaterial.MainTexture = PaintingBrush.AtlasTexture;
        if (splatMaterial.HasProperty(ShaderId.BkgTex)) splatMaterial.SetTexture(ShaderId.BkgTex, canvas.ExtraLayer);
        materialTweaker.CallEach((canvas, brush, shader), static (l, x) => l(x.canvas, x.brush, x.shader, splatMaterial!));
        return brush;
    }

    /// <summary>As the stroke's tool says.</summary>
    public static PaintingBrush SetupBrush(PaintableCanvas canvas, PaintingStroke stroke, PaintingTool.MaterialTweakerHandler? materialTweaker)
    {
        var material = stroke.Tool?.PaintMaterial;
        var brush = SetupBrush(canvas, stroke.Tool?.Brush, ShaderOf(stroke.Tool), material, materialTweaker);
        canvas.TrajectoryStarted.CallEach((canvas, brush, material, materialTweaker),
            static (l, x) => l(x.canvas, x.brush, splatMaterial!.Shader, x.material, x.materialTweaker));
        return brush;
    }

    /// <summary>Draws splats with the material that was made ready.</summary>
    internal static void Draw(PaintableCanvas canvas, VertexBatch splats) =>
        Graphics.Draw(new DrawCall { Target = canvas.MainLayer, Material = splatMaterial, Vertices = splats });

    private static Shader? ShaderOf(PaintingTool? tool) =>
        tool?.PaintMaterial is { IsAlive: true, Shader: { } own } ? own : tool?.PaintShader;

    /// <summary>Each splat answers for one of both counts that were due, and sets the pace for the next.</summary>
    private static void CountDown(PaintingTrajectory trajectory)
    {
        Splat[Spacing] *= 2 * Splat[Size];
        trajectory.SpacingFactor = 1 / Math.Max(Splat[Spacing], 1);
        trajectory.RateFactor = Math.Max(Splat[Rate], 0);
        if (trajectory.SpacingLength >= 0) trajectory.SpacingLength--;
        if (trajectory.RateTime >= 0) trajectory.RateTime--;
    }

    private static void DrawSplat(PaintableCanvas canvas, PaintingBrush brush, Gradient colors, Vector2 position)
    {
        if (Splat[Jitter] > 0) position += RandomInDisc() * Splat[Jitter] * Splat[Size];
        var (directionX, x, directionY, y) = PaintingTool.CalculateAxes(Splat[Size], Splat[Aspect], Splat[Angle]);
        var (axisX, axisY) = (directionX * x * Splat[ScaleX], directionY * y * Splat[ScaleY]);
        var color = colors.Evaluate(Splat[PaintingDynamicsTargets.Gradient]);
        color.A *= Splat[Intensity];
        var frameIndex = (int)(Splat[Frame] * PaintingBrush.AtlasFrameCount);
        Batch.AddQuad(position, axisX, axisY, PaintingBrush.AtlasFrameUv(frameIndex, brush.Wrap), color);
        canvas.TrajectorySplatted.CallEach((canvas, brush, frameIndex, color, position, axisX, axisY),
            static (l, x) => l(x.canvas, x.brush, x.frameIndex, x.color, x.position, x.axisX, x.axisY));
    }

    private static Vector2 RandomInDisc()
    {
        var (sin, cos) = MathF.SinCos(Host.Random.NextSingle() * 2 * MathF.PI);
        return new Vector2(cos, sin) * MathF.Sqrt(Host.Random.NextSingle());
    }
}
