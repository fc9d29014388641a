using Vuro.ToolKit.Painting.Recording.PaintableCanvasRecorderInternal;

namespace Vuro.ToolKit.Painting.Recording;

/// <summary>One thing that was done to a canvas.</summary>
internal abstract class PaintableCanvasRecord
{
    public float Timestamp { get; set; }

    /// <summary>Does it again.</summary>
    public abstract void Reproduce(CanvasReproducer replay);

    /// <summary>Frees what was copied for the record.</summary>
    public virtual void Dispose() { }
}
