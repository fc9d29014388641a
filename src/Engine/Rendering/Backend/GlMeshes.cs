namespace Vuro.Engine;

/// <summary>Brings vertices to the graphics side and draws them.</summary>
internal sealed unsafe class GlMeshes(GlFunctions gl, GlFences fences)
{
    private const int ColorPlace = 1;

    /// <summary>After so many triangles what was drawn is sent off: software renderers fill it in while more is prepared.</summary>
    private const int TrianglesSentTogether = 8000;

    /// <summary>
    /// In bytes, from one kind of data to the next. Software renderers take what lies nearer for one block, and compile the shader
    /// anew for each size of mesh.
    /// </summary>
    private const int LeastDistance = 2048;

    private readonly GlMesh stream = new();

    /// <summary>All that were uploaded and may still be here.</summary>
    private readonly List<WeakReference<Mesh>> loaded = [];

    private uint bound;
    private Color plainColor = new(0, 0, 0, 0);
    private int waiting;

    /// <param name="color">For a mesh without colours of its own.</param>
    public void Draw(Mesh mesh, int subMesh, Color color)
    {
        var native = mesh.Native ??= new GlMesh();
        native.ShownFrame = Time.Frame;
        if (native.Version != mesh.Version) Upload(mesh, native);
        Bind(native);
        if (mesh.Colors.IsEmpty && plainColor != color)
        {
            plainColor = color;
            gl.VertexAttrib4(ColorPlace, color.R, color.G, color.B, color.A);
        }
        var start = 0;
        for (var i = 0; i < subMesh; i++) start += mesh.GetTriangles(i).Length;
        Draw(mesh.GetTriangles(subMesh).Length, start);
    }

    public void Draw(VertexBatch batch)
    {
        if (stream.VertexArray == 0)
        {
            Make(stream);
            var size = sizeof(Vertex);
            Attribute(0, 3, size, 0);
            gl.EnableVertexAttribArray(ColorPlace);
            gl.VertexAttribPointer(ColorPlace, 4, GlValue.UnsignedByte, true, size, 12);
            Attribute(2, 3, size, 16);
            Attribute(3, 3, size, 28);
        }
        Bind(stream);
        gl.BindBuffer(GlValue.ArrayBuffer, stream.Vertices);
        gl.BufferData(GlValue.ArrayBuffer, batch.Vertices, GlValue.StreamDraw);
        gl.BufferData(GlValue.ElementArrayBuffer, batch.Indices, GlValue.StreamDraw);
        Draw(batch.IndexCount, 0);
    }

    /// <summary>Between two scenes: frees what the last one did not show. Whoever shows it again has it uploaded again.</summary>
    public void LetGoOfUnseen(int sceneStart)
    {
        loaded.RemoveAll(reference =>
        {
            if (!reference.TryGetTarget(out var mesh) || mesh.Native is not { } native) return true;
            if (native.ShownFrame >= sceneStart) return false;
            native.Free();
            mesh.Native = null;
            return true;
        });
    }

    public void Forget(uint vertexArray)
    {
        if (bound == vertexArray) bound = 0;
    }

    private void Draw(int count, int start)
    {
        gl.DrawElements(GlValue.Triangles, count, GlValue.UnsignedInt, (void*)(start * sizeof(int)));
        waiting += count / 3;
        if (waiting < TrianglesSentTogether) return;
        waiting = 0;
        gl.Flush();
        fences.Keep();
    }

    private void Upload(Mesh mesh, GlMesh native)
    {
        if (native.VertexArray == 0)
        {
            Make(native);
            loaded.Add(new WeakReference<Mesh>(mesh));
        }
        Bind(native);
        gl.BindBuffer(GlValue.ArrayBuffer, native.Vertices);
        var count = mesh.Vertices.Length;
        // One kind of data after the other, in the order of their places.
        var size = SizeOf(count, 12) + SizeOf(mesh.Normals.Length, 12) + SizeOf(mesh.Colors.Length, 4);
        for (var set = 0; set < Mesh.UvSetCount; set++)
            size += mesh.GetUvWithDepth(set) is { Length: > 0 } deep ? SizeOf(deep.Length, 12) : SizeOf(mesh.GetUv(set).Length, 8);
        gl.BufferData(GlValue.ArrayBuffer, size, GlValue.DynamicDraw);

        nint offset = 0;
        Put(mesh, 0, mesh.Vertices, 3, ref offset);
        Put(mesh, 6, mesh.Normals, 3, ref offset);
        for (var set = 0; set < Mesh.UvSetCount; set++)
            if (mesh.GetUvWithDepth(set) is { Length: > 0 } deep) Put(mesh, 2 + set, deep, 3, ref offset);
            else Put(mesh, 2 + set, mesh.GetUv(set), 2, ref offset);
        Put(mesh, ColorPlace, mesh.Colors, 4, ref offset);
        UploadTriangles(mesh);
        native.Version = mesh.Version;
    }

    private void UploadTriangles(Mesh mesh)
    {
        var count = 0;
        for (var part = 0; part < mesh.SubMeshCount; part++) count += mesh.GetTriangles(part).Length;
        gl.BufferData(GlValue.ElementArrayBuffer, count * sizeof(int), GlValue.DynamicDraw);
        var start = 0;
        for (var part = 0; part < mesh.SubMeshCount; part++)
        {
            var indices = mesh.GetTriangles(part);
            gl.BufferSubData(GlValue.ElementArrayBuffer, start * sizeof(int), indices);
            start += indices.Length;
        }
    }

    private void Put<T>(Mesh mesh, int place, ReadOnlySpan<T> data, int numbers, ref nint offset) where T : unmanaged
    {
        if (data.IsEmpty)
        {
            gl.DisableVertexAttribArray((uint)place);
            return;
        }
        if (data.Length != mesh.Vertices.Length)
            throw new InvalidOperationException($"{mesh} has {mesh.Vertices.Length} vertices, but {data.Length} values of one kind for them.");
        gl.BufferSubData(GlValue.ArrayBuffer, offset, data);
        gl.EnableVertexAttribArray((uint)place);
        var isColor = place == ColorPlace;
        gl.VertexAttribPointer(place, numbers, isColor ? GlValue.UnsignedByte : GlValue.Float,
            isColor, sizeof(T), offset);
        offset += SizeOf(data.Length, sizeof(T));
    }

    private static int SizeOf(int count, int each) => count == 0 ? 0 : Math.Max(count * each, LeastDistance);

    private void Attribute(int place, int numbers, int stride, nint offset)
    {
        gl.EnableVertexAttribArray((uint)place);
        gl.VertexAttribPointer(place, numbers, GlValue.Float, false, stride, offset);
    }

    private void Make(GlMesh native)
    {
        native.VertexArray = gl.GenVertexArray();
        native.Vertices = gl.GenBuffer();
        native.Indices = gl.GenBuffer();
        Bind(native);
        gl.BindBuffer(GlValue.ArrayBuffer, native.Vertices);
        gl.BindBuffer(GlValue.ElementArrayBuffer, native.Indices);
    }

    private void Bind(GlMesh native)
    {
        if (bound == native.VertexArray) return;
        bound = native.VertexArray;
        gl.BindVertexArray(bound);
    }
}
