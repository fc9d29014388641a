namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Help with a scene object's components and children.</summary>
public static class SceneObjectExtensions
{
    /// <summary>The first such component, or a new one.</summary>
    public static T EnsureComponent<T>(this SceneObject target) where T : Component, new() =>
        target.GetComponent<T>() ?? target.AddComponent<T>();

    /// <summary>
    /// Switches components on or off: the behaviours, or what shows and takes touches, or both. Animators, timelines, cameras and
    /// canvases count as behaviours.
    /// </summary>
    public static void EnableAllComponents(this SceneObject target, bool state, bool recursive = false, bool nonBehaviors = true, bool behaviors = true)
    {
        if (!nonBehaviors && !behaviors) return;
        foreach (var component in target.Components)
            if (component is Renderer or Collider or TouchBarrier ? nonBehaviors : behaviors)
                component.SetEnabled(state);
        if (!recursive) return;
        foreach (var child in target.Transform.Children) child.Object.EnableAllComponents(state, true, nonBehaviors, behaviors);
    }

    /// <summary>The shared mesh that the object shows, bent by bones or stiff.</summary>
    public static Mesh? GetRendererMesh(this SceneObject target) =>
        target.GetComponent<SkinnedMeshRenderer>()?.SharedMesh is { IsAlive: true } bent ? bent : target.GetComponent<MeshFilter>()?.SharedMesh;

    /// <summary>Visits the object's own components and those below it, inactive ones included.</summary>
    public static void ForComponentsInChildren<T>(this SceneObject target, Action<T> callback) where T : class =>
        target.GetComponentsInChildren<T>(includeInactive: true).ForEach(callback);

    /// <summary>The object itself or the first one below it with exactly that name, depth first.</summary>
    public static SceneObject? FindChild(this SceneObject target, string name) => target.Transform.FindRecursive(name)?.Object;

    /// <summary>All names from the top of the scene down to the object, joined with "/".</summary>
    public static string GetFullName(this SceneObject target) => target.Transform.GetHierarchyPath()!;
}
