namespace Game;

/// <summary>Tells one listener when the child really paints on an object, and does not only choose a tool.</summary>
public static class PaintableManagerExtension
{
    private static Action? onDraw;
    private static PaintableCanvas? paintableCanvas;

    static PaintableManagerExtension() => StaticState.OnReset(static () => (onDraw, paintableCanvas) = (null, null));

    /// <summary>Takes the place of the listener before.</summary>
    /// <param name="filling">Listens to filled areas in place of strokes.</param>
    public static void SubscribeToDraw(this PaintableManager manager, bool filling, PaintableObject paintable, Action callback)
    {
        manager.UnsubscribeFromDraw();
        onDraw = callback;
        paintableCanvas = manager.Paintables.GetCanvas(manager.Paintables.IndexOf(paintable));
        if (paintableCanvas == null) return;
        if (filling) paintableCanvas.OnPaintAction += OnPaintAction;
        else paintableCanvas.TrajectoryEnded += TrajectoryEnded;
    }

    public static void UnsubscribeFromDraw(this PaintableManager manager)
    {
        if (paintableCanvas == null) return;
        paintableCanvas.OnPaintAction -= OnPaintAction;
        paintableCanvas.TrajectoryEnded -= TrajectoryEnded;
        paintableCanvas = null;
    }

    private static void OnPaintAction(PaintableCanvas canvas, Action<PaintableCanvas> action, EngineObject?[] resources) => onDraw.Raise();

    private static void TrajectoryEnded(PaintableCanvas canvas) => onDraw.Raise();
}
