namespace Vuro.ContentBuilder.Drawings;

/// <summary>The lines of a path, all made of one kind of curve.</summary>
public static class Curves
{
    /// <summary>For each line its start and then, for each cubic curve, two control points and the end. Closed lines lead back to their start.</summary>
    public static List<List<Vector2>> Of(SKPath path)
    {
        var lines = new List<List<Vector2>>();
        var points = new SKPoint[4];
        using var verbs = path.CreateRawIterator();
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    lines.Add([V(points[0])]);
                    break;
                case SKPathVerb.Line:
                    AddLine(V(points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddQuad(V(points[1]), V(points[2]));
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], verbs.ConicWeight(), 2);
                    for (var i = 0; i + 2 < quads.Length; i += 2) AddQuad(V(quads[i + 1]), V(quads[i + 2]));
                    break;
                case SKPathVerb.Cubic:
                    lines[^1].AddRange([V(points[1]), V(points[2]), V(points[3])]);
                    break;
                case SKPathVerb.Close:
                    if (lines[^1][^1] != lines[^1][0]) AddLine(lines[^1][0]);
                    break;
            }
        }
        return lines;

        void AddLine(Vector2 end)
        {
            var start = lines[^1][^1];
            lines[^1].AddRange([Vector2.Lerp(start, end, 1 / 3f), Vector2.Lerp(start, end, 2 / 3f), end]);
        }

        void AddQuad(Vector2 control, Vector2 end) =>
            lines[^1].AddRange([Vector2.Lerp(lines[^1][^1], control, 2 / 3f), Vector2.Lerp(end, control, 2 / 3f), end]);
    }

    private static Vector2 V(SKPoint point) => new(point.X, point.Y);
}
