namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class SpriteGUIWidget
{
    /// <summary>A picture counts as there from this opacity on.</summary>
    private const float Solid = 0.25f;

    /// <summary>Whether a ray of the controls' camera meets the widget.</summary>
    public bool DetectCollision(in Ray ray, float distance)
    {
        if (CollisionMode == CollisionModes.None || !Object.IsActiveInHierarchy) return false;
        return FindPlace(ray, distance) is { } place && (CollisionMode == CollisionModes.Geometry || IsSolid(place));
    }

    /// <summary>Where on the widget's picture the ray arrives, in 0..1.</summary>
    private Vector2? FindPlace(in Ray ray, float distance)
    {
        if (GetComponent<MeshCollider>() is { } shape) return shape.Raycast(ray, distance, out var hit) ? hit.TextureCoordinate : null;
        var box = GetBounds();
        var place = (Transform.InverseTransformPoint(ray.Origin) - box.Min).To2D() / box.Size.To2D();
        return place is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } ? place : null;
    }

    private bool IsSolid(Vector2 place)
    {
        if (GetComponent<Renderer>() is not { Enabled: true } renderer) return false;
        if (renderer.SharedMaterial?.MainTexture is not Texture2D texture) return true;
        if (texture.IsReadable) return texture.Sample(place.X, place.Y).A >= Solid;
#if DEBUG
        EngineLog.Error($"GUI widget selection failed: {Object.Name} has unreadable texture {texture.Name}", this);
#endif
        return true;
    }
}
