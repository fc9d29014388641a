namespace Vuro.ContentBuilder.Drawings;

/// <summary>One element of a drawing, in the drawing's own units.</summary>
/// <param name="Name">The element's id, or nothing.</param>
/// <param name="Place">Where it stands in the file, for messages.</param>
/// <param name="Path">The line as it was drawn.</param>
/// <param name="Fill">Transparent for a line alone.</param>
/// <param name="Stroke">Transparent for a shape without an outline.</param>
public sealed record DrawnShape(string Name, string Place, SKPath Path, SKColor Fill, SKColor Stroke, float StrokeWidth)
{
    /// <summary>Where it begins in the file.</summary>
    public int Line { get; init; }

    /// <summary>The area that the pen covers along the path.</summary>
    public required SKPath? Inked { get; init; }

    /// <summary>The pen is round at ends and corners, and no dashes break its line.</summary>
    public bool HasRoundPen { get; init; }
}
