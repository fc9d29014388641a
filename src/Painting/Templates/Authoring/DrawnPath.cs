using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>One line of a drawing, made as a pen makes it: put down at the start, then led on. The y axis points up.</summary>
/// <param name="name">What the artist calls it; errors name it.</param>
public sealed class DrawnPath(string name, Vector2 start)
{
    private readonly List<Bezier2D> curves = [];

    public string Name { get; } = name;
    public Vector2 Start { get; } = start;
    public Vector2 End { get; private set; } = start;
    public IReadOnlyList<Bezier2D> Curves => curves;

    public DrawnPath LineTo(Vector2 point) => CurveTo(Vector2.Lerp(End, point, 1 / 3f), Vector2.Lerp(End, point, 2 / 3f), point);

    /// <summary>A cubic Bezier curve with its two control points.</summary>
    public DrawnPath CurveTo(Vector2 control1, Vector2 control2, Vector2 point)
    {
        curves.Add(new Bezier2D(End, control1, control2, point));
        End = point;
        return this;
    }

    /// <summary>Leads the line back to its start.</summary>
    public DrawnPath Close() => End == Start ? this : LineTo(Start);

    /// <summary>The same line moved, scaled, turned or mirrored.</summary>
    public DrawnPath Transformed(Matrix3x2 matrix)
    {
        var result = new DrawnPath(Name, Vector2.Transform(Start, matrix));
        foreach (var curve in curves)
            result.CurveTo(Vector2.Transform(curve.Point1, matrix), Vector2.Transform(curve.Point2, matrix), Vector2.Transform(curve.Point3, matrix));
        return result;
    }
}
