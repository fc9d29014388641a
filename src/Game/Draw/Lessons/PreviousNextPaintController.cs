using Vuro.Drawing.CameraManagement;
using Vuro.Painting;

namespace Game;

/// <summary>
/// The steps of a lesson, between which the child can go to and fro. At any moment a step is painted, or it is ending, for good
/// or to make way for another one; while it ends, nothing can be asked for.
/// </summary>
public sealed class PreviousNextPaintController : Behaviour
{
    /// <param name="CameraState">The view in which the step began.</param>
    public sealed record PaintableStepModel(
        IReadOnlyCollection<PaintableObject> ObjectsToPaint, IReadOnlyCollection<FadeAlphaController> FadeAlphaControllers, CameraState CameraState);

    /// <summary>A part that is so many times larger on the screen than on its canvas, which comes from a smaller window, gets a larger one.</summary>
    private const float CoarseFrom = 1.4f;

    private static PreviousNextPaintController? instance;

    /// <summary>How much quicker than others the fades between steps are.</summary>
    public float FadeScale = 2;

    private readonly List<PaintableStepModel> paintSteps = [];

    // Steps count from 1. The two differ while one step makes way for the other.
    private int paintingIndex, targetPaintingIndex;

    /// <summary>The picture was left half done; nothing of it begins on white paper.</summary>
    private bool goesOn;

    private bool isPassingOver;

    static PreviousNextPaintController() => StaticState.OnReset(static () => instance = null);

    /// <summary>Made anew when there is none, with no steps.</summary>
    public static PreviousNextPaintController Instance =>
        instance.IsAlive() ? instance : instance = PaintController.Instance!.Object.AddComponent<PreviousNextPaintController>();

    /// <summary>The lesson is on its way to the step in which the child goes on, and nothing of that is to be seen.</summary>
    public static bool IsPassingOver => instance is { IsAlive: true, isPassingOver: true };

    /// <summary>From a press of the child's that leads to another step until a new step begins, or this one ends for good.</summary>
    public bool IsPaintingFromControlMode { get; set; }

    /// <summary>The lesson lets the child go to and fro.</summary>
    public bool ScenarioPaintEnabled { get; set; }

    /// <summary>An earlier step is being painted again.</summary>
    public bool IsPaintingPrevious => paintingIndex < paintSteps.Count && !IsSwitching;

    public bool CanSwitchNext => IsPaintingPrevious && CanLeave && Paint.IsNextPossible;

    /// <summary>Whether the next arrow answers: back towards the newest step, or on from that one.</summary>
    public bool CanGoOn => IsPaintingPrevious ? CanSwitchNext : !IsSwitching && Paint is { CanPaint: true, IsNextPossible: true };

    public bool CanSwitchPrevious => paintingIndex > 1 && CanLeave;

    private static PaintController Paint => PaintController.Instance!;

    private bool IsSwitching => paintingIndex != targetPaintingIndex;

    private bool CanLeave => !IsSwitching && Paint.CanPaint && !Paint.IsFading && ScenarioPaintEnabled;

    private float SwitchTime => Paint.FadeTime / FadeScale;

    /// <summary>Forgets all steps.</summary>
    public static void Cleanup()
    {
        if (instance.IsAlive()) Destroy(instance);
        instance = null;
    }

    /// <summary>
    /// Begins a new step. A picture that was left half done goes on where it was: the steps that were ended are passed over.
    /// </summary>
    /// <returns>Whether it is being painted.</returns>
    public bool TryPaint(IReadOnlyCollection<PaintableObject> objects)
    {
        if (paintSteps.Count == 0) isPassingOver = goesOn = objects.FirstOrDefault()?.GetComponentInParent<Figure>() is { IsHalfDone: true };
        isPassingOver = isPassingOver && Figure.IsDone(objects);
        targetPaintingIndex++;
        // Another size would blur what is on the canvas, except one so much larger that all looks as before and new paint is sharp.
        foreach (var part in objects) part.ResolutionIsImmutable = goesOn && !IsCoarse(part);
        if (isPassingOver)
        {
            paintingIndex = targetPaintingIndex;
            foreach (var part in objects) part.Object.SetActive(true);
        }
        else if (!Paint.TryStartPainting(objects, saveUserSketch: true, force: false, clearCanvas: !goesOn))
        {
            targetPaintingIndex--;
            return false;
        }
        MarkUnfinished(true);
        IsPaintingFromControlMode = false;
        var fades = objects.Select(o => o.GetComponent<FadeAlphaController>() ?? o.Object.AddComponent<FadeAlphaController>()).ToList();
        paintSteps.Add(new PaintableStepModel(objects, fades, FocusOn.GetInstance()?.SaveCamera() ?? default));
        return !isPassingOver;
    }

    public bool TryPaintPrevious()
    {
        if (!CanSwitchPrevious) return false;
        // The newest step was never ended: its parts have no finished look yet, neither now nor on the way back to them.
        var isEnded = IsPaintingPrevious;
        Fade(paintSteps[paintingIndex - 1], 0);
        SwitchTo(paintingIndex - 1);
        WithSwitchTime(() => Paint.EndPainting(fade: true, showsResult: isEnded));
        return true;
    }

    /// <summary>Goes back towards the newest step, or ends that one when enough of it is painted.</summary>
    public bool TryPaintNext()
    {
        if (!CanGoOn) return false;
        if (!IsPaintingPrevious) return EndPainting();
        SwitchTo(paintingIndex + 1);
        Paint.EndPainting(fade: true);
        Fade(paintSteps[targetPaintingIndex - 1], 1);
        return true;
    }

    /// <summary>Ends the step for good; the lesson goes on.</summary>
    /// <returns>Whether it was being painted.</returns>
    public bool EndPainting()
    {
        if (IsSwitching || !Paint.CanPaint) return false;
        IsPaintingFromControlMode = false;
        MarkUnfinished(false);
        Paint.EndPainting(fade: true);
        return true;
    }

    protected override void Wake() => Paint.OnPaintStarted += OnPaintingStart;

    protected override void OnDestroy()
    {
        if (PaintController.Instance is not { } paint) return;
        paint.OnPaintStarted -= OnPaintingStart;
        paint.OnPaintingFinish -= OnPaintingEnd;
    }

    private void OnPaintingStart(IReadOnlyCollection<PaintableObject> objects) => paintingIndex = targetPaintingIndex;

    private void SwitchTo(int step)
    {
        IsPaintingFromControlMode = true;
        targetPaintingIndex = step;
        Paint.OnPaintingFinish += OnPaintingEnd;
    }

    /// <summary>The step that made way is gone.</summary>
    private void OnPaintingEnd(IReadOnlyCollection<PaintableObject> objects)
    {
        Paint.OnPaintingFinish -= OnPaintingEnd;
        paintingIndex = targetPaintingIndex;
        var step = paintSteps[paintingIndex - 1];
        var isPainting = false;
        // Another size would blur what is on the canvas.
        foreach (var part in step.ObjectsToPaint) part.ResolutionIsImmutable = true;
        SeenFrom(step.CameraState, () => WithSwitchTime(() =>
            isPainting = Paint.TryStartPainting(step.ObjectsToPaint, saveUserSketch: true, force: false, clearCanvas: false)));
        MarkUnfinished(paintingIndex == paintSteps.Count);
        // Without a painting the lesson must not wait for one.
        if (!isPainting) (IsPaintingFromControlMode, paintingIndex, targetPaintingIndex) = (false, paintSteps.Count, paintSteps.Count);
        FocusOn.GetInstance()?.LoadCamera(step.CameraState, SwitchTime);
    }

    private static bool IsCoarse(PaintableObject part) =>
        part.Sketch is { IsPainted: true } sketch && Paint.Camera is { } camera &&
        part.ScreenSize(camera).X * camera.Magnification > CoarseFrom * sketch.Width;

    /// <summary>The camera has yet to come back, but lines to follow are to be as thick as there.</summary>
    private static void SeenFrom(CameraState view, Action action)
    {
        if (FocusOn.GetInstance() is not { Camera: { IsAlive: true } camera } framing)
        {
            action();
            return;
        }
        var now = framing.SaveCamera();
        (camera.Transform.Position, camera.OrthographicSize) = (view.Position, view.Size);
        action();
        (camera.Transform.Position, camera.OrthographicSize) = (now.Position, now.Size);
    }

    /// <summary>Only the newest step can still be ended.</summary>
    private static void MarkUnfinished(bool isUnfinished) => Paint.Manager.Paintables.MarkUnfinished(isUnfinished);

    private void Fade(PaintableStepModel step, float alpha)
    {
        foreach (var fade in step.FadeAlphaControllers)
            if (fade.IsAlive)
                (fade.TargetAlpha, fade.FadeTime) = (alpha, SwitchTime);
    }

    private void WithSwitchTime(Action action)
    {
        var usual = Paint.FadeTime;
        Paint.FadeTime = SwitchTime;
        Guard.Run(action);
        Paint.FadeTime = usual;
    }
}
