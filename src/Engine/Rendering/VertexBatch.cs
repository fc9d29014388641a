namespace Vuro.Engine;

/// <summary>One corner of something drawn at once.</summary>
/// <param name="Color">Straight alpha.</param>
/// <param name="Uv0">The first set of texture coordinates; the third number is free for shaders that read one.</param>
public record struct Vertex(Vector3 Position, Color32 Color, Vector3 Uv0, Vector3 Uv1);

/// <summary>
/// Triangles that are put together anew for each drawing. Keep one and clear it: once it has grown it allocates nothing.
/// </summary>
public sealed class VertexBatch
{
    private Vertex[] vertices = new Vertex[64];
    private int[] indices = new int[96];

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public bool IsEmpty => IndexCount == 0;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    /// <summary>The box around all corners.</summary>
    public Bounds Bounds
    {
        get
        {
            if (VertexCount == 0) return default;
            Vector3 min = vertices[0].Position, max = min;
            foreach (ref readonly var vertex in Vertices) (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
            return Bounds.FromMinMax(min, max);
        }
    }

    public void Clear() => VertexCount = IndexCount = 0;

    /// <summary>Adds a corner and returns its number for <see cref="AddTriangle"/>.</summary>
    public int AddVertex(in Vertex vertex)
    {
        if (VertexCount == vertices.Length) Array.Resize(ref vertices, VertexCount * 2);
        vertices[VertexCount] = vertex;
        return VertexCount++;
    }

    public void AddTriangle(int a, int b, int c)
    {
        if (IndexCount + 3 > indices.Length) Array.Resize(ref indices, indices.Length * 2);
        indices[IndexCount++] = a;
        indices[IndexCount++] = b;
        indices[IndexCount++] = c;
    }

    /// <summary>Four corners in their order round the shape.</summary>
    public void AddQuad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        var first = AddVertex(a);
        AddVertex(b);
        AddVertex(c);
        AddVertex(d);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>
    /// An upright rectangle that shows a part of the texture. The second coordinates run over 0..1 whatever the part; their third
    /// number is 1, by which shaders tell them from those that a mesh does not have.
    /// </summary>
    public void AddQuad(Rect rect, Rect uv, Color32 color) =>
        AddQuad(rect.Center, new Vector2(rect.Width / 2, 0), new Vector2(0, rect.Height / 2), uv, color);

    /// <summary>A rectangle in any position: its centre and its two half axes.</summary>
    public void AddQuad(Vector2 center, Vector2 axisX, Vector2 axisY, Rect uv, Color32 color)
    {
        AddQuad(
            new(new Vector3(center - axisX - axisY, 0), color, new Vector3(uv.XMin, uv.YMin, 0), new Vector3(0, 0, 1)),
            new(new Vector3(center - axisX + axisY, 0), color, new Vector3(uv.XMin, uv.YMax, 0), new Vector3(0, 1, 1)),
            new(new Vector3(center + axisX + axisY, 0), color, new Vector3(uv.XMax, uv.YMax, 0), new Vector3(1, 1, 1)),
            new(new Vector3(center + axisX - axisY, 0), color, new Vector3(uv.XMax, uv.YMin, 0), new Vector3(1, 0, 1)));
    }
}
