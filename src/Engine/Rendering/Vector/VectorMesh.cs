using System.Numerics;
using System.Runtime.InteropServices;

namespace Vuro.Engine;

/// <summary>
/// Makes the mesh that the shader "Vector/Ink" draws. Every point of an edge is there twice, once for the full colour inside
/// and once for the transparent rim; the shader moves the two apart by one pixel of the screen, whatever the size. The first
/// texture coordinate holds the way out of the shape and, as third number, the room inside, or -1 on the rim.
/// </summary>
internal static class VectorMesh
{
    /// <summary>How far a sharp corner may reach out, in widths of the rim.</summary>
    private const float LongestCorner = 2;

    public static Mesh Make(IReadOnlyList<VectorShape> shapes, Vector2 pivot)
    {
        var mesh = new Mesh();
        Fill(mesh, shapes, pivot);
        return mesh;
    }

    public static void Fill(Mesh mesh, IReadOnlyList<VectorShape> shapes, Vector2 pivot)
    {
        var count = 2 * shapes.Sum(s => s.Edges.Sum(e => e.Points.Length));
        var (vertices, colors, outwards) = (new List<Vector3>(count), new List<Color32>(count), new List<Vector3>(count));
        var triangles = new List<int>(shapes.Sum(s => s.Triangles.Length) + 3 * count);
        foreach (var shape in shapes)
        {
            var first = vertices.Count;
            foreach (var index in shape.Triangles) triangles.Add(first + 2 * index);
            foreach (var edge in shape.Edges) AddEdge(shape.Color, edge);
        }
        mesh.Clear();
        mesh.Vertices = CollectionsMarshal.AsSpan(vertices);
        mesh.Colors = CollectionsMarshal.AsSpan(colors);
        mesh.Triangles = CollectionsMarshal.AsSpan(triangles);
        mesh.SetUv(0, CollectionsMarshal.AsSpan(outwards));

        void AddEdge(Color32 color, VectorEdge edge)
        {
            var points = edge.Points;
            var start = vertices.Count;
            for (var i = 0; i < points.Length; i++)
            {
                var outward = Outward(points[(i + points.Length - 1) % points.Length], points[i], points[(i + 1) % points.Length]);
                AddPoint(points[i], color, new Vector3(outward, edge.Room[i]));
                AddPoint(points[i], color, new Vector3(outward, -1));
                var (here, next) = (start + 2 * i, start + 2 * ((i + 1) % points.Length));
                triangles.AddRange([here, here + 1, next, next, here + 1, next + 1]);
            }
        }

        void AddPoint(Vector2 point, Color32 color, Vector3 outward)
        {
            vertices.Add(new Vector3(point - pivot, 0));
            colors.Add(color);
            outwards.Add(outward);
        }
    }

    /// <summary>The way by which a corner goes out when both its sides go out by 1.</summary>
    private static Vector2 Outward(Vector2 before, Vector2 here, Vector2 after)
    {
        var (a, b) = (Direction(here - before), Direction(after - here));
        var sum = new Vector2(a.Y + b.Y, -a.X - b.X);
        return sum / MathF.Max(1 + Vector2.Dot(a, b), sum.Length() / LongestCorner);
    }

    private static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);
}
