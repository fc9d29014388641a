namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Components and their switches. One without a switch of its own counts as on.</summary>
public static class ComponentExtensions
{
    public static T EnsureComponent<T>(this Component component) where T : Component, new() => component.Object.EnsureComponent<T>();

    /// <param name="checkSceneObject">The scene object must be active, too.</param>
    public static bool IsEnabled(this Component? component, bool checkSceneObject = false) =>
        component.IsAlive() && (!checkSceneObject || component.Object.IsActiveInHierarchy) && component is not (Particles { IsThrowing: false } or SwitchableComponent { Enabled: false });

    /// <summary>Particles that are switched off throw no more; what flies already flies on.</summary>
    public static void SetEnabled(this Component? component, bool enabled)
    {
        if (component is Particles { IsAlive: true } particles) particles.IsThrowing = enabled;
        else if (component is SwitchableComponent { IsAlive: true } switchable) switchable.Enabled = enabled;
    }

    /// <summary>Shows the same mesh, with the same first material, on another object.</summary>
    public static void CopyTo(this Renderer? source, SceneObject target)
    {
        if (!source.IsAlive()) return;
        if (source is SkinnedMeshRenderer skinned)
        {
            var copy = target.AddComponent<SkinnedMeshRenderer>();
            (copy.Bones, copy.Quality, copy.SharedMesh) = (skinned.Bones, skinned.Quality, skinned.SharedMesh);
            copy.SharedMaterial = source.SharedMaterial;
        }
        else
        {
            target.AddComponent<MeshFilter>().SharedMesh = source.GetComponent<MeshFilter>()?.SharedMesh;
            target.AddComponent<MeshRenderer>().SharedMaterial = source.SharedMaterial;
        }
    }
}
