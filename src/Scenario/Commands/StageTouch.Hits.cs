/*
 * Tests one object, without its children, against a point of the screen. The public overloads fill
 * in the mouse position and the main camera, and give false if there is no camera. IsHit first
 * checks the box around the object, then the mesh collider if there is one, and asks Covers about
 * the picture only when alpha is 0 or more.
 */
using System.Numerics;

namespace Vuro.ToolKit.Scenario.Commands;

/// <summary>Whether a flat object lies under a point of the screen, seen by a camera that looks straight at it.</summary>
public sealed partial class StageTouch
{
    /// <param name="alpha">How much the picture must cover there; 0 takes any trace of it, and below 0 it does not matter.</param>
    public static bool DetectSpriteCollision(Transform target, float alpha, Camera? camera = null) =>
        DetectSpriteCollision(target, alpha, Input.MousePosition, camera);

    /// <inheritdoc cref="DetectSpriteCollision(Transform, float, Camera?)"/>
    public static bool DetectSpriteCollision(Transform target, float alpha, Vector2 screenPosition, Camera? camera = null) =>
        (camera ?? Camera.Main) is { } eye && IsHit(target.Object, alpha, eye.ScreenToRay(screenPosition), eye.Far - eye.Near);

    private static bool IsHit(SceneObject target, float alpha, in Ray ray, float distance)
    {
        if (!target.IsActiveInHierarchy) return false;
        var renderer = target.GetComponent<Renderer>();
        var collider = target.GetComponent<Collider>();
        var mesh = target.GetRendererMesh();
        var bounds = mesh?.Bounds ?? renderer?.Bounds ?? collider?.Bounds ?? default;
        var origin = mesh == null ? ray.Origin : target.Transform.InverseTransformPoint(ray.Origin);
        var place = (origin - bounds.Min).AsVector2() / bounds.Size.AsVector2();
        // Written as a negation so that NaN, which 0 / 0 gives for a box without size, counts as a
        // miss.
        if (!(place.X >= 0 && place.X <= 1 && place.Y >= 0 && place.Y <= 1)) return false;

        if (collider is MeshCollider shape)
        {
            if (!shape.Raycast(ray, distance, out var hit)) return false;
            // The share of the box is replaced by the texture coordinate at the point hit, which
            // is what Covers samples.
            place = hit.TextureCoordinate;
        }
        // Below 0 even a disabled renderer is hit; from 0 up it must be enabled.
        return alpha < 0 || renderer is { Enabled: true } && Covers(renderer, place, alpha);
    }

    private static bool Covers(Renderer renderer, Vector2 place, float alpha)
    {
        // With no picture to sample, the box or collider hit stands.
        if (renderer.SharedMaterial is not { } material || !material.HasProperty(ShaderProperty.MainTexture) || material.MainTexture is not Texture2D picture) return true;
        if (!picture.IsReadable)
        {
            if (Host.IsDebugBuild) EngineLog.Error($"Collision detection warning: {renderer.Object.Name} has unreadable texture {picture.Name}", renderer);
            return true;
        }
        var found = picture.Sample(place.X, place.Y).A;
        return alpha > 0 ? found >= alpha : found > 0;
    }
}
