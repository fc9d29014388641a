namespace Vuro.ToolKit.Painting;

/// <summary>
/// Leads from places on a part that bones bend to places on its canvas and back, triangle by triangle. Places on the
/// part are in its object's space, flat.
/// </summary>
public sealed class SkinnedMeshInfo
{
    private readonly SkinnedMeshRenderer skin;
    private readonly int[] triangles;
    private readonly Vector2[] uvs, positions;
    private long poseVersion = -1;
    private bool wasPointInfos;

    private SkinnedMeshInfo(SkinnedMeshRenderer skin, Mesh mesh, Vector2 uvScale)
    {
        this.skin = skin;
        triangles = mesh.Triangles.ToArray();
        uvs = Array.ConvertAll(mesh.Uv0.ToArray(), uv => uv * uvScale);
        positions = new Vector2[mesh.Vertices.Length];
        Update(null);
    }

    public int TriangleCount => triangles.Length / 3;

    /// <summary>None for a renderer without all that it takes to bend, which may be treated as a flat one.</summary>
    /// <param name="uvScale">From the mesh's texture coordinates to the places wanted on the canvas.</param>
    public static SkinnedMeshInfo? Create(SkinnedMeshRenderer? skin, Vector2 uvScale)
    {
        if (!skin.IsAlive() || skin.Bones.Count == 0 || skin.SharedMesh is not { } mesh) return null;
        var isComplete = mesh.Vertices.Length > 0 && mesh.Uv0.Length > 0 && mesh.Triangles.Length > 0
            && mesh.BoneWeights.Length > 0 && mesh.BindPoses.Length > 0;
        return isComplete ? new SkinnedMeshInfo(skin, mesh, uvScale) : null;
    }

    /// <summary>Follows the bones, once a frame, and takes the contour points along.</summary>
    public void Update(CanvasContourPointInfo[]? contourPointInfos)
    {
        var hasMoved = UpdateVertexPositions();
        if (contourPointInfos == null || !hasMoved && wasPointInfos) return;
        foreach (ref var info in contourPointInfos.AsSpan())
            if ((uint)info.Triangle < (uint)TriangleCount)
                info.Position = Mix(positions, info.Triangle, new Vector3(1 - info.Barycentric1 - info.Barycentric2, info.Barycentric1, info.Barycentric2));
        wasPointInfos = true;
    }

    /// <summary>Finds the canvas place of a point as each triangle sees it, and how far outside of that triangle it is.</summary>
    /// <returns>The smallest deviation: 0 for a point on the part.</returns>
    public float CalculateProjections(Vector2 point, Vector2[] projections, float[] deviations)
    {
        var smallest = float.PositiveInfinity;
        for (var i = 0; i < TriangleCount; i++)
        {
            var weights = GetWeights(positions, i, point);
            projections[i] = Mix(uvs, i, weights);
            var outside = Vector3.Max(-weights, Vector3.Zero);
            // Nothing can be on a triangle without area.
            deviations[i] = outside.X + outside.Y + outside.Z is var sum && float.IsNaN(sum) ? float.PositiveInfinity : sum;
            smallest = Math.Min(smallest, deviations[i]);
        }
        return smallest;
    }

    /// <summary>From the part to the canvas, as one triangle sees it.</summary>
    public Vector2 Project(Vector2 point, int projectionIndex) =>
        Mix(uvs, projectionIndex, GetWeights(positions, projectionIndex, point));

    /// <summary>From the canvas to the part, as one triangle sees it.</summary>
    public Vector2 Unproject(Vector2 point, int projectionIndex) =>
        Mix(positions, projectionIndex, GetWeights(uvs, projectionIndex, point));

    /// <summary>Takes the vertices from the mesh as it is drawn.</summary>
    private bool UpdateVertexPositions()
    {
        if (!skin.IsAlive() || skin.DrawnMesh is not { } pose || pose.Version == poseVersion) return false;
        poseVersion = pose.Version;
        var toObject = skin.MeshToWorld * skin.Transform.WorldToLocal;
        var vertices = pose.Vertices;
        for (var i = 0; i < positions.Length && i < vertices.Length; i++)
        {
            var place = Vector3.Transform(vertices[i], toObject);
            positions[i] = new Vector2(place.X, place.Y);
        }
        return true;
    }

    /// <summary>The weights of a triangle's corners that give a point.</summary>
    private Vector3 GetWeights(Vector2[] places, int triangle, Vector2 point)
    {
        var a = places[triangles[triangle * 3]];
        var toB = places[triangles[triangle * 3 + 1]] - a;
        var toC = places[triangles[triangle * 3 + 2]] - a;
        var way = point - a;
        var area = toB.X * toC.Y - toB.Y * toC.X;
        var b = (way.X * toC.Y - way.Y * toC.X) / area;
        var c = (toB.X * way.Y - toB.Y * way.X) / area;
        return new Vector3(1 - b - c, b, c);
    }

    private Vector2 Mix(Vector2[] places, int triangle, Vector3 weights) => places[triangles[triangle * 3]] * weights.X
        + places[triangles[triangle * 3 + 1]] * weights.Y + places[triangles[triangle * 3 + 2]] * weights.Z;
}
