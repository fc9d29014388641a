namespace Vuro.ToolKit.Painting;

/// <summary>One point of a contour or of the edge of a filling area, and the paint that belongs to it.</summary>
public struct CanvasRefPoint(int rangeIndex, int x, int y)
{
    /// <summary>The contour path or filling area that the point belongs to.</summary>
    public int RangeIndex = rangeIndex;

    /// <summary>The point's pixel in the canvas's maps.</summary>
    public Short2D Origin = new(x, y);

    /// <summary>The painted pixel that the analysis gave to the point.</summary>
    public Short2D Target;

    /// <summary>Squared distance from <see cref="Origin"/> to <see cref="Target"/>, or the analysis's mark for "none".</summary>
    public int Distance;

    /// <summary>The pixel that holds a position.</summary>
    public CanvasRefPoint(int rangeIndex, float x, float y) : this(rangeIndex, (int)x, (int)y) { }
}
