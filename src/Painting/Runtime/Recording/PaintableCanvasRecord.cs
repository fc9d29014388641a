using Vuro.ToolKit.Painting.Recording.PaintableCanvasRecorderInternal;

namespace Vuro.ToolKit.Painting.Recording;

/// <summary>One thing that was done to a canvas, or beside it.</summary>
public abstract class PaintableCanvasRecord
{
    /// <summary>By the clock of its recorder.</summary>
    public float Timestamp { get; internal set; }

    /// <summary>Does it again.</summary>
    /// <param name="canvas">Its main layer is the active target. None where the object was not being painted.</param>
    public virtual void Reproduce(PaintableObject paintable, PaintableCanvas? canvas) { }

    /// <summary>Frees what was copied for the record.</summary>
    public virtual void Dispose() { }

    internal virtual void Reproduce(CanvasReproducer replay)
    {
        if (!replay.IsPainting) Reproduce(replay.Paintable, null);
        else using (replay.Canvas.MainLayer.Activate()) Reproduce(replay.Paintable, replay.Canvas);
    }
}
