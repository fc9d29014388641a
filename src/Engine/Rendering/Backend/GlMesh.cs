using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>What the graphics side holds for one mesh. Whoever drops it without freeing it loses nothing: the collector does.</summary>
internal sealed class GlMesh
{
    /// <summary>Names to delete when the graphics are next at hand; filled from any thread.</summary>
    public static readonly ConcurrentQueue<(uint VertexArray, uint Vertices, uint Indices)> Discarded = new();

    public uint VertexArray, Vertices, Indices;
    public long Version;

    /// <summary>When it was last drawn.</summary>
    public int ShownFrame;

    ~GlMesh() => Free();

    public void Free()
    {
        GC.SuppressFinalize(this);
        if (VertexArray != 0) Discarded.Enqueue((VertexArray, Vertices, Indices));
        VertexArray = Vertices = Indices = 0;
    }
}
