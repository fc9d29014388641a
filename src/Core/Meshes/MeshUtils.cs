namespace Vuro.ToolKit.Core.Engine.Utilities.Meshes;

/// <summary>Boxes around meshes, and their corners and vertices in another space. The sequences are evaluated while they are walked.</summary>
public static class MeshUtils
{
    /// <summary>The box around the points; a point at the origin when there are none.</summary>
    public static Bounds CalculateBounds(ReadOnlySpan<Vector3> vertices)
    {
        if (vertices.IsEmpty) return default;
        var bounds = new Bounds(vertices[0], Vector3.Zero);
        foreach (var vertex in vertices[1..]) bounds.Encapsulate(vertex);
        return bounds;
    }

    public static Bounds CalculateBounds(Mesh mesh) => CalculateBounds(mesh.Vertices);

    /// <summary>The rectangle around the points; an empty one at the origin when there are none.</summary>
    public static Rect CalculateUVBounds(ReadOnlySpan<Vector2> uv)
    {
        if (uv.IsEmpty) return default;
        Vector2 min = uv[0], max = min;
        foreach (var point in uv) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return new Rect(min, max - min);
    }

    /// <summary>The rectangle around a set of texture coordinates; an empty one when the mesh has no such set.</summary>
    public static Rect CalculateUVBounds(Mesh mesh, int uvSet = 0) =>
        uvSet is >= 0 and < Mesh.UvSetCount ? CalculateUVBounds(mesh.GetUv(uvSet)) : default;

    /// <summary>The rectangle that the whole texture would cover if the mesh went on flat; empty when the mesh shows none of it.</summary>
    public static Rect FullUVRect(Mesh? mesh)
    {
        if (mesh == null) return default;
        var bounds = CalculateBounds(mesh);
        var uv = CalculateUVBounds(mesh);
        if (!(Math.Min(uv.Width, uv.Height) > Numbers.Smallest)) return default;
        var scale = new Vector2(bounds.Size.X, bounds.Size.Y) / uv.Size;
        var min = new Vector2(bounds.Min.X, bounds.Min.Y) - uv.Min * scale;
        var max = new Vector2(bounds.Max.X, bounds.Max.Y) + (Vector2.One - uv.Max) * scale;
        return new Rect(min, max - min);
    }

    /// <param name="matrix">From the world to the wanted space.</param>
    public static IEnumerable<Vector3> IterateTransformedBoundingBoxCorners(SkinnedMeshRenderer skin, Matrix4x4 matrix) =>
        IterateTransformedBoundingBoxCorners(skin.LocalBounds, skin.Transform.LocalToWorld * matrix);

    /// <param name="matrix">From the world to the wanted space.</param>
    public static IEnumerable<Vector3> IterateTransformedBoundingBoxCorners(MeshFilter meshFilter, Matrix4x4 matrix) =>
        IterateTransformedBoundingBoxCorners(Present(meshFilter.SharedMesh, meshFilter).Bounds, meshFilter.Transform.LocalToWorld * matrix);

    /// <param name="matrix">From the world to the wanted space.</param>
    public static IEnumerable<Vector3> IterateTransformedBoundingBoxCorners(SpriteRenderer spriteRenderer, Matrix4x4 matrix) =>
        IterateTransformedBoundingBoxCorners(Present(spriteRenderer.Sprite, spriteRenderer).Bounds, spriteRenderer.Transform.LocalToWorld * matrix);

    /// <param name="matrix">From the world to the wanted space.</param>
    public static IEnumerable<Vector3> IterateTransformedBoundingBoxCorners(RectTransform rectTransform, Matrix4x4 matrix) =>
        IterateTransformedBoundingBoxCorners(rectTransform.Rect, rectTransform.Transform.LocalToWorld * matrix);

    /// <summary>The eight corners, x changing slowest and z fastest.</summary>
    public static IEnumerable<Vector3> IterateTransformedBoundingBoxCorners(Bounds bounds, Matrix4x4 matrix)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        for (var corner = 0; corner < 8; corner++)
            yield return Vector3.Transform(new Vector3(
                (corner & 4) == 0 ? min.X : max.X, (corner & 2) == 0 ? min.Y : max.Y, (corner & 1) == 0 ? min.Z : max.Z), matrix);
    }

    /// <summary>The four corners, x changing slowest.</summary>
    public static IEnumerable<Vector3> IterateTransformedBoundingBoxCorners(Rect rect, Matrix4x4 matrix)
    {
        for (var corner = 0; corner < 4; corner++)
            yield return Vector3.Transform(new Vector3((corner & 2) == 0 ? rect.XMin : rect.XMax, (corner & 1) == 0 ? rect.YMin : rect.YMax, 0), matrix);
    }

    /// <param name="matrix">From the world to the wanted space.</param>
    public static IEnumerable<Vector3> IterateTransformedVertices(MeshFilter meshFilter, Matrix4x4 matrix) =>
        IterateTransformedVertices(() => meshFilter.SharedMesh, meshFilter.Transform, matrix);

    /// <param name="matrix">From the world to the wanted space.</param>
    public static IEnumerable<Vector3> IterateTransformedVertices(SpriteRenderer spriteRenderer, Matrix4x4 matrix) =>
        IterateTransformedVertices(() => spriteRenderer.Sprite?.Mesh, spriteRenderer.Transform, matrix);

    private static IEnumerable<Vector3> IterateTransformedVertices(Func<Mesh?> find, Transform transform, Matrix4x4 matrix)
    {
        if (find() is not { } mesh) yield break;
        var whole = transform.LocalToWorld * matrix;
        for (var i = 0; i < mesh.Vertices.Length; i++) yield return Vector3.Transform(mesh.Vertices[i], whole);
    }

    private static T Present<T>(T? shown, Component by) where T : EngineObject =>
        shown ?? throw new InvalidOperationException($"{by} shows no {typeof(T).Name}.");
}
