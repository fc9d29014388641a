namespace Vuro.ToolKit.Painting;

/// <summary>One piece of a scene object that serves as a brush's picture.</summary>
internal sealed class BakeSplatInfo
{
    /// <summary>From the mesh's space to that of the whole object.</summary>
    public required Matrix4x4 Matrix { get; init; }

    public required Material Material { get; init; }
    public required Mesh Mesh { get; init; }

    /// <summary>The part of the mesh that is drawn.</summary>
    public required int Index { get; init; }

    public required bool NeedsMaterialCleanup { get; init; }

    /// <summary>All pieces in the order in which they are drawn, and the box around them in the space of the object.</summary>
    public static IReadOnlyList<BakeSplatInfo> Collect(Transform transform, out Bounds bounds)
    {
        var (parts, toRoot) = (new List<BakeSplatInfo>(), transform.WorldToLocal);
        var isEmpty = true;
        bounds = default;
        foreach (var renderer in transform.Object.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            if (!renderer.Enabled || renderer.DrawnMesh is not { } mesh) continue;
            var matrix = renderer.MeshToWorld * toRoot;
            for (var i = 0; i < mesh.SubMeshCount; i++)
                if (MaterialOf(renderer, i) is { } material)
                    parts.Add(new BakeSplatInfo { Matrix = matrix, Material = material, Mesh = mesh, Index = i, NeedsMaterialCleanup = renderer is SpriteRenderer });
            foreach (var vertex in mesh.Vertices)
            {
                var place = Vector3.Transform(vertex, matrix);
                bounds = isEmpty ? new Bounds(place, default) : bounds;
                bounds.Encapsulate(place);
                isEmpty = false;
            }
        }
        return [.. parts.OrderBy(p => p.Material.RenderQueue).ThenByDescending(p => p.Matrix.M43)];
    }

    public void Draw(RenderTexture atlas, Matrix4x4 matrix) => Graphics.Draw(new DrawCall
    {
        Target = atlas, Material = Material, Mesh = Mesh, SubMesh = Index, Matrix = Matrix * matrix, View = Rect.Unit,
    });

    public void Cleanup()
    {
        if (NeedsMaterialCleanup) Material.Dispose();
    }

    private static Material? MaterialOf(Renderer renderer, int index)
    {
        if (index >= renderer.SharedMaterials.Count || renderer.SharedMaterials[index] is not { IsAlive: true } material) return null;
        return renderer is SpriteRenderer { Sprite: { } sprite } flat ? new Material(material) { MainTexture = sprite.Texture, Color = flat.Color } : material;
    }
}
