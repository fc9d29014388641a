using System.Numerics;
using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.Painting;
using Vuro.ToolKit.Painting.Recording;

namespace Workshop;

/// <summary>Notes all that is painted on a part, and lets it happen again on a copy beside it whenever the pointer rests.</summary>
public sealed class ReplayDesk : Behaviour
{
    /// <summary>Painting that took longer than these seconds is shown as quickly as that in so many frames.</summary>
    private const float LongestPainting = 12;

    private const int MostFrames = 360;
    private const float LongestPause = 0.3f, Rest = 1.5f, StarsPerSecond = 0.03f, SecondsToTrace = 8;

    public PaintableObject Part = null!;
    public PaintableManager Manager = null!;
    public ReplayPencil[] Pencils = [];

    /// <summary>They wander along the part's longest line.</summary>
    public Transform[] Stars = [];

    /// <summary>From the part to its copy.</summary>
    public Vector3 Way;

    private PaintingStrokeRecorder<ReplayPencil> pointer = null!;
    private IPaintingReproducer? replay;
    private float[] moments = [];
    private int frame, strokes;
    private PaintingStroke? stroke;
    private StrokeAutoPainter? tracer;

    private ReplayPencil NextPencil => Pencils[strokes % Pencils.Length];

    private SpriteRenderer Picture => Part.GetComponent<SpriteRenderer>()!;

    /// <summary>Starts on white paper.</summary>
    public void Begin()
    {
        tracer?.Stop();
        EndReplay();
        if (Manager.Paintables.Count > 0) Manager.Paintables.Remove(0);
        Manager.Recorder?.Dispose();
        Manager.Recorder = new PaintingHistoryRecorder(static () => (float)Time.Now);
        pointer = new PaintingStrokeRecorder<ReplayPencil>(Manager.Recorder.Clock) { Update = ShowPencil };
        Manager.Recorder.ExtraRecorders.Add(pointer);
        Manager.Paintables.Add(Part, clearCanvas: true);
    }

    /// <summary>Exchanges left and right, also of what is painted from now on.</summary>
    public void Mirror()
    {
        Picture.FlipX = !Picture.FlipX;
        BeginReplay();
    }

    /// <summary>Colours all lines that are still to be painted, or no longer does.</summary>
    public void SwitchGuide() => Manager.ShowContourGuides = !Manager.ShowContourGuides;

    /// <summary>Has a pencil paint along all lines by itself, or stops it.</summary>
    public void Trace()
    {
        if (tracer != null)
        {
            tracer.Stop();
            return;
        }
        EndReplay();
        var pencil = NextPencil;
        var traced = new PaintingStroke(pencil.Tool) { OnTrajectorySamplesUpdate = way => Follow(way, pencil) };
        tracer = Manager.Paintables.AutoPaint(0, traced, SecondsToTrace);
        if (tracer is not { IsFinished: false }) tracer = null;
        else tracer.Finished += _ =>
        {
            tracer = null;
            strokes++;
            BeginReplay();
        };
    }

    protected override void Start() => Begin();

    protected override void Update()
    {
        if (Input.IsPointerDown && (stroke != null || !InputMT.IsOverUI)) Paint(Camera.Main!.ScreenToRay(Input.PointerPosition));
        else if (stroke != null)
        {
            Manager.Strokes.Remove(stroke);
            stroke = null;
            strokes++;
            BeginReplay();
        }
        if (replay != null) Replay();
        MoveStars();
    }

    private void Paint(Ray ray)
    {
        EndReplay();
        var pencil = NextPencil;
        if (stroke == null) Manager.Strokes.Add(stroke = new PaintingStroke(pencil.Tool) { Ray = ray });
        stroke.MoveTo(ray);
        pointer.Add(new Ray(Turn(ray.Origin, default), ray.Direction), pencil);
    }

    /// <summary>Keeps a pencil's tip where it is tracing.</summary>
    private void Follow(PaintingTrajectory way, ReplayPencil pencil)
    {
        if (way.Samples.Count == 0) return;
        var place = OnPart(way.Samples[^1].Position);
        pointer.Add(new Ray(Turn(place, default), Vector3.UnitZ), pencil);
        Show(pencil, place);
    }

    private void BeginReplay()
    {
        EndReplay();
        var recorder = Manager.Recorder!;
        if (tracer != null || float.IsNaN(pointer.TimeStart)) return;
        replay = recorder.GetReproducer(Part.Object);
        replay.MainObject.Transform.Position = Way;
        moments = recorder.SampleTimestamps(MostFrames, LongestPainting, LongestPause, 0, 0);
        frame = 0;
    }

    private void Replay()
    {
        // It rests at the end, and comes again.
        if (frame < moments.Length) replay!.Reproduce(moments[frame]);
        if (++frame > moments.Length + Rest * 60) BeginReplay();
    }

    private void EndReplay()
    {
        replay?.Dispose();
        replay = null;
        ShowPencil(false, default, null);
    }

    private void ShowPencil(bool isShown, Ray ray, ReplayPencil? shown) =>
        Show(isShown ? shown : null, Turn(ray.Origin, Way));

    private void Show(ReplayPencil? shown, Vector3 place)
    {
        foreach (var pencil in Pencils) pencil.Drawing.SetActive(pencil == shown);
        if (shown != null) shown.Drawing.Transform.Position = place with { Z = shown.Drawing.Transform.Position.Z };
    }

    private Vector3 OnPart(Vector2 canvasPoint) =>
        Part.Transform.TransformPoint(new Vector3(Manager.Paintables.CanvasToLocalPoint(0, canvasPoint), 0));

    /// <summary>Places of the pointer are noted as on a picture that is not mirrored.</summary>
    private Vector3 Turn(Vector3 place, Vector3 way) =>
        Picture.FlipX ? place with { X = 2 * (Picture.Bounds.Center.X + way.X) - place.X } : place;

    private void MoveStars()
    {
        if (Manager.Paintables.GetCanvas(0) is not { Contours: { Count: > 0 } lines } canvas) return;
        var path = new DashEvaluator(lines.PathPointInfos);
        path.SetRange(lines.Ranges.MaxBy(static range => range.Max - range.Min));
        for (var i = 0; i < Stars.Length; i++)
        {
            var place = path.EvaluatePathPoint(((float)i / Stars.Length + (float)Time.Now * StarsPerSecond) * path.TotalTime).Position;
            Stars[i].Position = OnPart(canvas.SubToCanvasPoint(place)) with { Z = Stars[i].Position.Z };
        }
    }
}

/// <param name="Tool">What it paints with.</param>
/// <param name="Drawing">Shows where it is while it paints again.</param>
public sealed record ReplayPencil(PaintingTool Tool, SceneObject Drawing);
