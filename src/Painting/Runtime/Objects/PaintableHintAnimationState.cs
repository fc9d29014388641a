namespace Vuro.ToolKit.Painting;

/// <summary>One end of a stretch of the hint: a point of a line that is to be painted, or the place outside of the screen.</summary>
public struct PaintableHintAnimationState()
{
    /// <summary>None for the place outside.</summary>
    public PaintableObject? Paintable;

    /// <summary>The line and its point; -1 for the place outside.</summary>
    public int ContourIndex, PointIndex;

    /// <summary>In the world.</summary>
    public Vector3 Position;

    /// <summary>How well the line is painted here, from 0 to 1.</summary>
    public float Completeness, Accuracy;
}
