namespace Vuro.ToolKit.Painting;

// Walks round the points of one closed line, whose last point is followed by its first.
public sealed partial class CanvasAnalyzer
{
    /// <summary>Brings an index that ran over one end of the range back in at the other.</summary>
    public static int WrapIndex(int min, int max, int i) =>
        i > max ? i - max - 1 + min : i < min ? i + max - min + 1 : i;

    /// <summary>The number of steps from one point to another in the direction of <paramref name="step"/>, 1 or -1.</summary>
    public static int UnwrapDeltaIndex(int min, int max, int a, int b, int step)
    {
        var way = step > 0 ? b - a : a - b;
        return way >= 0 ? way : max - min + 1 + way;
    }

    /// <summary>Finds the first point that has paint; without one the index stays as it is.</summary>
    /// <param name="emptyValue">The distance that stands for "no paint".</param>
    public static void FindFirstPoint(CanvasRefPoint[] points, int min, int max, ref int index, int emptyValue)
    {
        for (var i = min; i <= max; i++)
            if (points[i].Distance != emptyValue)
            {
                index = i;
                return;
            }
    }

    /// <summary>As <see cref="FindFirstPoint"/>, from the end.</summary>
    public static void FindLastPoint(CanvasRefPoint[] points, int min, int max, ref int index, int emptyValue)
    {
        for (var i = max; i >= min; i--)
            if (points[i].Distance != emptyValue)
            {
                index = i;
                return;
            }
    }

    internal static int SquaredDistance(Short2D a, Short2D b)
    {
        var (x, y) = (a.X - b.X, a.Y - b.Y);
        return x * x + y * y;
    }
}
