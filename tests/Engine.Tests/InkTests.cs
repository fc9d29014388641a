using System.Numerics;

namespace Vuro.Engine.Tests;

public class InkTests : DrawingTest
{
    private static readonly Color32 Ink = new(34, 36, 60);

    /// <summary>A shape without dents, built as the shader wants it: a middle, a rim of full colour and one that fades.</summary>
    private static Mesh MakeShape(ReadOnlySpan<Vector2> corners, Color32 color)
    {
        var vertices = new List<Vector3> { Vector3.Zero };
        var edges = new List<Vector3> { new(0, 0, 1) };
        var triangles = new List<int>();
        for (var i = 0; i < corners.Length; i++)
        {
            var (before, after) = (corners[(i + corners.Length - 1) % corners.Length], corners[(i + 1) % corners.Length]);
            Vector2 a = Outward(before, corners[i]), b = Outward(corners[i], after);
            // Long enough to reach the point where both neighbouring edges meet.
            var normal = (a + b) / (1 + Vector2.Dot(a, b));
            vertices.AddRange([new(corners[i], 0), new(corners[i], 0)]);
            edges.AddRange([new(normal, 1), new(normal, 0)]);
            var (inner, next) = (i * 2 + 1, (i + 1) % corners.Length * 2 + 1);
            triangles.AddRange([0, inner, next, inner, inner + 1, next + 1, inner, next + 1, next]);
        }
        var mesh = new Mesh { Vertices = vertices.ToArray(), Colors = Enumerable.Repeat(color, vertices.Count).ToArray() };
        mesh.SetUv(1, edges.ToArray());
        mesh.Triangles = triangles.ToArray();
        return mesh;

        static Vector2 Outward(Vector2 from, Vector2 to) => Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X));
    }

    private static Mesh MakeRound(int sides)
    {
        var corners = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            corners[i] = new Vector2(sin, cos) * 10;
        }
        return MakeShape(corners, Ink);
    }

    private static void Draw(Mesh mesh, Matrix4x4 matrix, RenderTexture? target = null, Rect? view = null) => Graphics.Draw(new DrawCall
    {
        Mesh = mesh, Matrix = matrix, Target = target, View = view, Material = new Material(Shader.Find("Vector/Ink")),
    });

    [Fact]
    public void Edges_are_soft_and_sharp_at_any_size_and_turn()
    {
        var (round, triangle) = (MakeRound(48), MakeRound(3));
        var x = 8f;
        foreach (var size in new[] { 0.2f, 0.5f, 1, 2, 4 })
        {
            x += size * 12;
            Draw(round, Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(x, 130, 0));
            Draw(triangle, Matrix4x4.CreateScale(-size, size, 1) * Matrix4x4.CreateRotationZ(size) * Matrix4x4.CreateTranslation(x, 50, 0));
            x += size * 12;
        }
        Draw(round, Matrix4x4.CreateScale(0.5f, 4, 1) * Matrix4x4.CreateRotationZ(0.6f) * Matrix4x4.CreateTranslation(285, 90, 0));
        AssertLooksLike("ink");
    }

    [Theory]
    [InlineData(1, false), InlineData(7.3f, false), InlineData(0.4f, true)]
    public void The_ink_covers_as_much_as_its_shape(float scale, bool isMirrored)
    {
        var target = new RenderTexture(200, 200);
        Draw(MakeRound(64), Matrix4x4.CreateScale(isMirrored ? -scale : scale, scale, 1) * Matrix4x4.CreateTranslation(100.3f, 99.6f, 0), target);
        var covered = Read(target).GetPixels32().Sum(c => c.A / 255.0);
        var area = 32 * Math.Sin(Math.Tau / 64) * 100 * scale * scale;
        Assert.Equal(1, covered / area, 0.02);
    }
}
