namespace Vuro.Engine;

/// <summary>Where a ray meets a collider.</summary>
/// <param name="Distance">Along the ray, in units of the world.</param>
/// <param name="TextureCoordinate">Only of a <see cref="MeshCollider"/>; elsewhere zero.</param>
public readonly record struct RaycastHit(Collider Collider, float Distance, Vector3 Point, Vector2 TextureCoordinate = default)
{
    public Transform Transform => Collider.Transform;
}
