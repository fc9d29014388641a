namespace Vuro.Engine;

/// <summary>The triangles of a mesh, hit from both sides.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? SharedMesh;

    public override Bounds Bounds => (SharedMesh is { IsAlive: true } mesh ? mesh.Bounds : default).Transformed(Transform.LocalToWorld);

    public override bool Raycast(in Ray ray, float distance, out RaycastHit hit)
    {
        hit = default;
        if (SharedMesh is not { IsAlive: true } mesh || !Matrix4x4.Invert(Transform.LocalToWorld, out var toLocal)) return false;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        var vertices = mesh.Vertices;
        var uvs = mesh.Uv0;
        for (var part = 0; part < mesh.SubMeshCount; part++)
        {
            var triangles = mesh.GetTriangles(part);
            for (var i = 0; i < triangles.Length; i += 3)
            {
                var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
                if (!Meets(origin, direction, vertices[a], vertices[b], vertices[c], out var reach, out var u, out var v) || reach > distance) continue;
                distance = reach;
                var uv = uvs.Length > 0 ? uvs[a] * (1 - u - v) + uvs[b] * u + uvs[c] * v : default;
                hit = new RaycastHit(this, reach, ray.At(reach), uv);
            }
        }
        return hit.Collider != null;
    }

    /// <summary>Tells how far away a triangle is, and the shares of its second and third corner at that place.</summary>
    private static bool Meets(Vector3 origin, Vector3 direction, Vector3 a, Vector3 b, Vector3 c, out float reach, out float u, out float v)
    {
        reach = u = v = 0;
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(direction, ac);
        var slope = Vector3.Dot(ab, across);
        if (slope == 0) return false;
        var toOrigin = origin - a;
        u = Vector3.Dot(toOrigin, across) / slope;
        var up = Vector3.Cross(toOrigin, ab);
        v = Vector3.Dot(direction, up) / slope;
        reach = Vector3.Dot(ac, up) / slope;
        return u >= 0 && v >= 0 && u + v <= 1 && reach >= 0;
    }
}
