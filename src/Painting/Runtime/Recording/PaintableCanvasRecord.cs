using Vuro.ToolKit.Painting.Recording.PaintableCanvasRecorderInternal;

namespace Vuro.ToolKit.Painting.Recording;

/// <summary>One thing that was done to a canvas, or beside it.</summary>
public abstract class PaintableCanvasRecord
{
    /// <summary>By the clock of its recorder.</summary>
    public float Timestamp { get; internal set; }

    /// <summary>Does it again, on the canvas that is replayed.</summary>
    public virtual void Reproduce(PaintableObject paintable, PaintableCanvas canvas) { }

    /// <summary>Frees what was copied for the record.</summary>
    public virtual void Dispose() { }

    /// <summary>For what begins or ends a canvas.</summary>
    internal virtual void Reproduce(CanvasReproducer replay) => Reproduce(replay.Paintable, replay.Canvas);
}
