namespace Vuro.ToolKit.Painting;

/// <summary>Leads a stroke along all lines of one canvas by itself, as if a finger traced them.</summary>
public sealed class StrokeAutoPainter
{
    private readonly CanvasPathPointInfo[] pathPointInfos;
    private readonly PaintingTrajectory[] trajectories;
    private readonly Func<PaintableCanvas, IEnumerable<PaintingTrajectory?>?> overrider;
    private readonly Action<PaintingTrajectory> polylineUpdate;
    private readonly Vector2 pixelScale;
    private readonly float minGapLimit;
    private readonly double startTime = Time.Now;
    private int lastIndex;

    /// <param name="duration">In seconds of game time; 0 or less paints everything at once.</param>
    public StrokeAutoPainter(PaintingStroke stroke, PaintableCanvas canvas, float duration)
    {
        (Stroke, Canvas, Duration) = (stroke, canvas, duration);
        (overrider, polylineUpdate) = (TrajectoryOverrider, OnTrajectoryPolylineUpdate);
        pathPointInfos = canvas.Contours.PathPointInfos;
        trajectories = [new PaintingTrajectory(stroke)];
        pixelScale = (Vector2)canvas.Size / canvas.SubSize;
        MinGap = minGapLimit = 2 * Math.Max(pixelScale.X, pixelScale.Y);
        IsFinished = pathPointInfos.Length == 0;
        if (!IsFinished) (stroke.TrajectoryOverrider, stroke.OnTrajectoryPolylineUpdate) = (overrider, polylineUpdate);
    }

    /// <summary>Comes once, when all is painted or it was stopped.</summary>
    public event Action<StrokeAutoPainter>? Finished;

    public PaintingStroke Stroke { get; }
    public PaintableCanvas Canvas { get; }
    public float Duration { get; }
    public bool IsFinished { get; private set; }

    /// <summary>Points as many canvas pixels apart belong to different lines: nothing is painted between them.</summary>
    public float MinGap { get; set => field = Math.Max(value, minGapLimit); }

    public void Stop()
    {
        if (IsFinished) return;
        // Somebody else may have taken the stroke over.
        if (Stroke.TrajectoryOverrider == overrider) Stroke.TrajectoryOverrider = null;
        if (Stroke.OnTrajectoryPolylineUpdate == polylineUpdate) Stroke.OnTrajectoryPolylineUpdate = null;
        IsFinished = true;
        Finished.Raise(this);
    }

    private IEnumerable<PaintingTrajectory?>? TrajectoryOverrider(PaintableCanvas canvas)
    {
        if (canvas != Canvas) return null;
        if (canvas.Paintable.IsAlive() && canvas.Template.IsAlive())
        {
            // The stroke has to meet the object to count as being on it.
            var transform = canvas.Paintable.Transform;
            Stroke.Ray = new Ray(transform.TransformPoint(new Vector3(canvas.Template.FinalRect.Center, 0)) - transform.Forward, transform.Forward);
        }
        return trajectories;
    }

    private void OnTrajectoryPolylineUpdate(PaintingTrajectory trajectory)
    {
        trajectory.Polyline.Clear();
        if (lastIndex >= pathPointInfos.Length)
        {
            Stop();
            return;
        }
        var due = Duration > 0 ? (int)Math.Min((Time.Now - startTime) / Duration * pathPointInfos.Length, int.MaxValue) : pathPointInfos.Length;
        if (lastIndex >= due) return;
        ExtendPolyline(trajectory.Polyline, lastIndex, due);
        lastIndex = due;
    }

    /// <summary>The last point comes again as the first of the next frame, so that the frames join.</summary>
    private void ExtendPolyline(List<Vector3> polyline, int start, int end)
    {
        end = Math.Min(end, pathPointInfos.Length - 1);
        var (length, previous) = (0f, pathPointInfos[start].Position * pixelScale);
        for (var i = start; i <= end; i++)
        {
            var point = pathPointInfos[i].Position * pixelScale;
            if (Vector2.Distance(point, previous) is var step && step < MinGap) length += step;
            polyline.Add(new Vector3(point, length));
            previous = point;
        }
    }
}
