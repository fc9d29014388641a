using Vuro.ToolKit.Core.Engine.Utilities.Meshes;

namespace Vuro.ToolKit.Core.Engine.Extensions;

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
