using static Vuro.ToolKit.Painting.PaintingDynamicsSources;
using static Vuro.ToolKit.Painting.PaintingDynamicsTargets;

namespace Vuro.ToolKit.Painting;

// The values between which the splats of a frame change.
public sealed partial class PaintingTrajectory
{
    /// <param name="axisX">Half the width and height of a splat in canvas pixels.</param>
    public void TargetsInitialize(Vector2 axisX, Vector2 axisY)
    {
        var (x, y) = (axisX.Length(), axisY.Length());
        var (longer, shorter) = (Math.Max(x, y), Math.Min(x, y));
        TargetsOld[(int)Size] = longer;
        TargetsOld[(int)Aspect] = shorter > 0 ? (longer / shorter - 1) * (x > y ? 1 : -1) : 0;
        TargetsOld[(int)PaintingDynamicsTargets.Angle] = -MathF.Atan2(axisX.Y, axisX.X);
        TargetsOld[(int)ScaleX] = 1;
        TargetsOld[(int)ScaleY] = axisX.X * axisY.Y - axisX.Y * axisY.X < 0 ? -1 : 1;
    }

    /// <summary>Takes the frame's values from the stroke and its tool, once its measures are known.</summary>
    public void TargetsUpdate()
    {
        if (Stroke is { } stroke)
        {
            SourcesOld[(int)TouchRadius] = stroke.TouchRadius;
            SourcesOld[(int)TouchRadiusVariance] = stroke.TouchRadiusVariance;
            SourcesOld[(int)TouchPressure] = stroke.TouchPressure;
            SourcesOld[(int)TouchAltitude] = stroke.TouchAltitude / Touch.Upright;
            SourcesOld[(int)TouchAzimuth] = stroke.TouchAzimuth / MathF.PI;
            SourcesOld[(int)PaintingDynamicsSources.Time] = stroke.UnitTime;
            SourcesOld[(int)Length] = stroke.UnitLength;
            SourcesOld[(int)Velocity] = stroke.UnitVelocity;
        }
        var tool = Stroke?.Tool;
        TargetsOld[(int)Frame] = tool?.FrameOffset ?? 0;
        TargetsOld[(int)PaintingDynamicsTargets.Gradient] = tool?.GradientOffset ?? 0;
        TargetsOld[(int)Intensity] = tool?.Intensity ?? 1;
        TargetsOld[(int)Spacing] = tool?.Spacing ?? 0;
        TargetsOld[(int)Rate] = tool?.Rate ?? 0;
        TargetsOld[(int)Jitter] = tool?.Jitter ?? 0;
        Swap();
    }

    /// <summary>Makes this frame's values the new ones and the last frame's the old ones; in the first frame both are the same.</summary>
    public void Swap()
    {
        if (Initialized)
        {
            (SourcesNew, SourcesOld) = (SourcesOld, SourcesNew);
            (TargetsNew, TargetsOld) = (TargetsOld, TargetsNew);
            return;
        }
        SourcesOld.CopyTo(SourcesNew, 0);
        TargetsOld.CopyTo(TargetsNew, 0);
        Initialized = true;
    }

    /// <summary>The frame's way over a canvas: its curve, its samples, and what the stroke learns from them.</summary>
    /// <param name="pixelLength">The length of a canvas pixel in the units in which the stroke's tool measures.</param>
    public void Follow(PaintableCanvas canvas, Vector2 axisX, Vector2 axisY, float pixelLength, int degree, float tension, float tolerance)
    {
        if (Stroke is not { } stroke) return;
        TargetsInitialize(axisX, axisY);
        Bake(degree, tension, tolerance);
        stroke.IsInsideZone |= SampleZoneDistanceField(canvas);
        stroke.DeltaLength = Math.Max(stroke.DeltaLength, AccumulatedLength * pixelLength);
    }

    /// <summary>A whole frame without a manager.</summary>
    /// <param name="axesScale">Canvas pixels in a unit of the world.</param>
    public void SimpleUpdate(Vector2 axesScale, float deltaTime, PaintableCanvas canvas, int degree, float tension, float tolerance)
    {
        if (Stroke is not { } stroke) return;
        stroke.UpdatePre(deltaTime);
        var pixelLength = stroke.ConvertLengthInv((1 / axesScale.X + 1 / axesScale.Y) / 2, PaintingLengthUnits.World);
        Follow(canvas, new Vector2(stroke.AxisX.X, stroke.AxisX.Y) * axesScale, new Vector2(stroke.AxisY.X, stroke.AxisY.Y) * axesScale,
            pixelLength, degree, tension, tolerance);
        stroke.UpdatePost();
        TargetsUpdate();
    }
}
