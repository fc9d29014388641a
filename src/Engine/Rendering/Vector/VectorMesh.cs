namespace Vuro.Engine;

/// <summary>
/// Makes the mesh that the shader "Vector/Ink" draws; content/shaders/README.md tells what its texture coordinates hold.
/// Every point is there twice. On an edge the two carry the full colour inside and the transparent rim, and the shader moves
/// them apart by one pixel of the screen, whatever the size. On the way of a pen they are its left and its right side.
/// </summary>
internal static class VectorMesh
{
    /// <summary>How far a sharp corner may reach out, in widths of the rim.</summary>
    private const float LongestCorner = 2;

    /// <summary>A pen that turns by more, as the cosine of the angle, ends its line there and begins a new one.</summary>
    private const float SharpTurn = 0.9f;

    /// <summary>Marks the points of a pen; half its width is taken off.</summary>
    private const float Pen = -2;

    /// <summary>Shapes that are drawn while one looks on are made anew in each frame: the room for it stays.</summary>
    [ThreadStatic] private static (List<Vector3> Vertices, List<Color32> Colors, List<Vector3> Outwards, List<int> Triangles) room;

    public static Mesh Make(IReadOnlyList<VectorShape> shapes, Vector2 pivot)
    {
        var mesh = new Mesh();
        Fill(mesh, shapes, pivot);
        return mesh;
    }

    public static void Fill(Mesh mesh, IReadOnlyList<VectorShape> shapes, Vector2 pivot)
    {
        if (room.Vertices == null) room = ([], [], [], []);
        var (vertices, colors, outwards, triangles) = room;
        vertices.Clear();
        colors.Clear();
        outwards.Clear();
        triangles.Clear();
        foreach (var shape in shapes)
        {
            var first = vertices.Count;
            foreach (var index in shape.Triangles) triangles.Add(first + 2 * index);
            foreach (var edge in shape.Edges) AddEdge(shape.Color, edge);
            foreach (var line in shape.Lines) AddLine(shape.Color, line);
        }
        mesh.Clear();
        mesh.Vertices = CollectionsMarshal.AsSpan(vertices);
        mesh.Colors = CollectionsMarshal.AsSpan(colors);
        mesh.Triangles = CollectionsMarshal.AsSpan(triangles);
        mesh.SetUv(0, CollectionsMarshal.AsSpan(outwards));
        // A pen reaches beyond the way that it follows.
        var reach = shapes.SelectMany(s => s.Lines).Select(l => l.Width / 2).DefaultIfEmpty().Max();
        mesh.Bounds = Bounds.FromMinMax(mesh.Bounds.Min - new Vector3(reach, reach, 0), mesh.Bounds.Max + new Vector3(reach, reach, 0));

        void AddEdge(Color32 color, VectorEdge edge)
        {
            var points = edge.Points;
            var start = vertices.Count;
            for (var i = 0; i < points.Length; i++)
            {
                var outward = Outward(points[(i + points.Length - 1) % points.Length], points[i], points[(i + 1) % points.Length]);
                AddPoint(points[i], color, new Vector3(outward, edge.Room[i]));
                AddPoint(points[i], color, new Vector3(outward, -1));
                if (edge.IsCovered[i]) continue;
                var (here, next) = (start + 2 * i, start + 2 * ((i + 1) % points.Length));
                AddTriangles(here, here + 1, next, next, here + 1, next + 1);
            }
        }

        void AddLine(Color32 color, PenLine line)
        {
            // A mere dot has no direction of its own.
            var points = line.Points.Length > 1 ? line.Points : [line.Points[0], line.Points[0] + new Vector2(0.01f, 0)];
            var (last, isClosed) = (points.Length - 1, points.Length > 3 && points[0] == points[^1]);
            for (var i = 0; i <= last; i++)
            {
                var coming = i > 0 ? Direction(points[i] - points[i - 1]) : isClosed ? Direction(points[0] - points[last - 1]) : Vector2.Zero;
                var going = i < last ? Direction(points[i + 1] - points[i]) : isClosed ? Direction(points[1] - points[0]) : Vector2.Zero;
                var turn = Vector2.Dot(coming, going);
                if (turn > SharpTurn)
                {
                    AddSides(points[i], (Across(coming) + Across(going)) / (1 + turn), Vector2.Zero, isJoined: i > 0);
                    continue;
                }
                if (i > 0)
                {
                    AddSides(points[i], Across(coming), Vector2.Zero, isJoined: true);
                    AddSides(points[i], Across(coming), coming, isJoined: true);
                }
                if (i == last) continue;
                // The round end of the line before fills the outside of a corner.
                var isStart = coming == Vector2.Zero;
                if (isStart) AddSides(points[i], Across(going), -going, isJoined: false);
                AddSides(points[i], Across(going), Vector2.Zero, isJoined: isStart);
            }

            void AddSides(Vector2 point, Vector2 across, Vector2 beyond, bool isJoined)
            {
                var here = vertices.Count;
                AddPoint(point, color, new Vector3(beyond + across, Pen - line.Width / 2));
                AddPoint(point, color, new Vector3(beyond - across, Pen - line.Width / 2));
                if (isJoined) AddTriangles(here - 2, here - 1, here, here, here - 1, here + 1);
            }
        }

        void AddTriangles(params ReadOnlySpan<int> corners)
        {
            foreach (var corner in corners) triangles.Add(corner);
        }

        void AddPoint(Vector2 point, Color32 color, Vector3 outward)
        {
            vertices.Add(new Vector3(point - pivot, 0));
            colors.Add(color);
            outwards.Add(outward);
        }
    }

    /// <summary>The texture coordinates of a point when the mesh is turned and made larger.</summary>
    public static Vector3 Placed(Vector3 outward, Matrix4x4 turn, float scale)
    {
        var room = outward.Z switch { >= 0 => outward.Z * scale, <= Pen => Pen + (outward.Z - Pen) * scale, _ => outward.Z };
        return Vector3.Transform(outward with { Z = 0 }, turn) with { Z = room };
    }

    /// <summary>The way by which a corner goes out when both its sides go out by 1.</summary>
    private static Vector2 Outward(Vector2 before, Vector2 here, Vector2 after)
    {
        var (a, b) = (Direction(here - before), Direction(after - here));
        var sum = new Vector2(a.Y + b.Y, -a.X - b.X);
        return sum / MathF.Max(1 + Vector2.Dot(a, b), sum.Length() / LongestCorner);
    }

    private static Vector2 Across(Vector2 direction) => new(-direction.Y, direction.X);

    private static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);
}
