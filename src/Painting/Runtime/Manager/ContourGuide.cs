namespace Vuro.ToolKit.Painting;

/// <summary>Shows a dot at every point of the lines of a part. Dots vanish where the line is painted well.</summary>
internal sealed class ContourGuide : IDisposable
{
    private readonly MeshRenderer renderer;
    private readonly Material material;
    private readonly Mesh mesh = new();
    private readonly Vector3[] vertices;
    private readonly Color32[] colors;

    public ContourGuide(Transform parent, Material? original, int count)
    {
        material = original.IsAlive() ? new Material(original) : new Material(Shader.Find("Vuro.ToolKit.Painting/ContourGuide"));
        var dots = new SceneObject("ContourGuide") { Layer = parent.Object.Layer };
        dots.Transform.SetParent(parent, keepWorldPlacement: false);
        (vertices, colors) = (new Vector3[count * 4], new Color32[count * 4]);
        var (uvs, triangles) = (new Vector2[count * 4], new int[count * 6]);
        for (var i = 0; i < count; i++)
        {
            ((ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 1), new(1, 0)]).CopyTo(uvs.AsSpan(i * 4));
            ((ReadOnlySpan<int>)[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3]).CopyTo(triangles.AsSpan(i * 6));
        }
        mesh.Vertices = vertices;
        mesh.Uv0 = uvs;
        mesh.Triangles = triangles;
        dots.AddComponent<MeshFilter>().SharedMesh = mesh;
        renderer = dots.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
    }

    public void Hide() => renderer.Enabled = false;

    public void Show(CanvasContourPointInfo[] infos, float alpha, int renderQueue)
    {
        renderer.Enabled = true;
        material.RenderQueue = renderQueue;
        for (var i = 0; i < infos.Length; i++)
        {
            var (center, missing) = (infos[i].Position, 1 - infos[i].Accuracy);
            var reach = infos[i].Radius * missing;
            var corners = vertices.AsSpan(i * 4, 4);
            corners[0] = new Vector3(center.X - reach, center.Y - reach, 0);
            corners[1] = new Vector3(center.X - reach, center.Y + reach, 0);
            corners[2] = new Vector3(center.X + reach, center.Y + reach, 0);
            corners[3] = new Vector3(center.X + reach, center.Y - reach, 0);
            colors.AsSpan(i * 4, 4).Fill(new Color32(255, 255, 255, (byte)(missing * 255 * alpha)));
        }
        mesh.Vertices = vertices;
        mesh.Colors = colors;
        mesh.RecalculateBounds();
    }

    public void Dispose()
    {
        renderer.Object.Dispose();
        material.Dispose();
        mesh.Dispose();
    }
}
