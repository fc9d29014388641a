using Vuro.ToolKit.Core.Engine.Utilities.Meshes;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Boxes around all that a hierarchy draws, inactive objects included, and points from one object's space to another's.</summary>
public static partial class TransformExtensions
{
    /// <summary>The box in the transform's own space. Returns how many points it holds; with none it stays as it was.</summary>
    /// <param name="useVertices">The exact vertices in place of the corners of each renderer's own box.</param>
    /// <param name="includeSelf">Whether what the transform itself draws counts; all below it always does.</param>
    public static int UpdateBounds(this Transform transform, ref Bounds bounds, bool useVertices = true, bool includeSelf = true) =>
        transform.UpdateBounds(transform.WorldToLocal, ref bounds, useVertices, includeSelf);

    /// <param name="matrix">From the world to the space of the box.</param>
    /// <inheritdoc cref="UpdateBounds(Transform, ref Bounds, bool, bool)"/>
    public static int UpdateBounds(this Transform transform, Matrix4x4 matrix, ref Bounds bounds, bool useVertices = true, bool includeSelf = true)
    {
        var count = 0;
        transform.UpdateBounds(matrix, ref bounds, ref count, useVertices, includeSelf);
        return count;
    }

    /// <summary>Adds to a box that already holds <paramref name="count"/> points.</summary>
    public static void UpdateBounds(this Transform transform, Matrix4x4 matrix, ref Bounds bounds, ref int count, bool useVertices = true, bool includeSelf = true)
    {
        if (includeSelf)
            switch (transform.GetComponent<Renderer>())
            {
                case MeshRenderer renderer: renderer.GetComponent<MeshFilter>()?.UpdateBounds(matrix, ref bounds, ref count, useVertices); break;
                case SkinnedMeshRenderer renderer: renderer.UpdateBounds(matrix, ref bounds, ref count, useVertices); break;
                case SpriteRenderer renderer: renderer.UpdateBounds(matrix, ref bounds, ref count, useVertices); break;
                default: transform.GetComponent<RectTransform>()?.UpdateBounds(matrix, ref bounds, ref count); break;
            }
        foreach (var child in transform.Children) child.UpdateBounds(matrix, ref bounds, ref count, useVertices);
    }

    /// <summary>Adds the four corners of a rectangle of the interface.</summary>
    public static void UpdateBounds(this RectTransform rectTransform, Matrix4x4 matrix, ref Bounds bounds, ref int count) =>
        RendererExtensions.AddPoints(MeshUtils.IterateTransformedBoundingBoxCorners(rectTransform, matrix), ref bounds, ref count);

    /// <summary>The point in this transform's space that lies where <paramref name="vector"/> does in the other's, or in the world.</summary>
    public static Vector3 InverseTransformPoint(this Transform transform, Vector3 vector, Transform? other) =>
        transform.InverseTransformPoint(other.IsAlive() ? other.TransformPoint(vector) : vector);
}

/// <summary>
/// Grows a box around what single renderers draw. The count of points tells whether the box holds anything yet: the first
/// point replaces whatever it was.
/// </summary>
public static class RendererExtensions
{
    /// <param name="matrix">From the world to the space of the box.</param>
    /// <param name="useVertices">The exact vertices in place of the corners of the renderer's own box.</param>
    /// <param name="maxBones">How many bones may move a vertex; negative leaves it to the renderer.</param>
    public static void UpdateBounds(this SkinnedMeshRenderer renderer, Matrix4x4 matrix, ref Bounds bounds, ref int count, bool useVertices = true, int maxBones = -1) =>
        AddPoints(useVertices ? SkinnedMeshHelper.IterateSkinnedVertices(renderer, matrix, maxBones) : MeshUtils.IterateTransformedBoundingBoxCorners(renderer, matrix), ref bounds, ref count);

    /// <inheritdoc cref="UpdateBounds(SkinnedMeshRenderer, Matrix4x4, ref Bounds, ref int, bool, int)"/>
    public static void UpdateBounds(this MeshFilter filter, Matrix4x4 matrix, ref Bounds bounds, ref int count, bool useVertices = true)
    {
        if (filter.SharedMesh.IsAlive())
            AddPoints(useVertices ? MeshUtils.IterateTransformedVertices(filter, matrix) : MeshUtils.IterateTransformedBoundingBoxCorners(filter, matrix), ref bounds, ref count);
    }

    /// <inheritdoc cref="UpdateBounds(SkinnedMeshRenderer, Matrix4x4, ref Bounds, ref int, bool, int)"/>
    public static void UpdateBounds(this SpriteRenderer renderer, Matrix4x4 matrix, ref Bounds bounds, ref int count, bool useVertices = true)
    {
        if (renderer.Sprite.IsAlive())
            AddPoints(useVertices ? MeshUtils.IterateTransformedVertices(renderer, matrix) : MeshUtils.IterateTransformedBoundingBoxCorners(renderer, matrix), ref bounds, ref count);
    }

    internal static void AddPoints(IEnumerable<Vector3> points, ref Bounds bounds, ref int count)
    {
        foreach (var point in points)
            if (count++ == 0) bounds = new Bounds(point, Vector3.Zero);
            else bounds.Encapsulate(point);
    }
}
