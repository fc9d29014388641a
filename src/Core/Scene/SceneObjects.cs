namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Searches over all loaded scenes, and over loaded assets.</summary>
public static class SceneObjects
{
    /// <summary>Objects that are hidden or not saved are no part of the scene.</summary>
    private const int HiddenFlags = 61;

    /// <param name="includeInactive">Assets count as inactive.</param>
    public static IEnumerable<T> All<T>(bool includeInactive = true) where T : class =>
        includeInactive ? Scenes.All<T>().Concat(Resources.AllLoaded().OfType<T>()).Where(found => IsShown((found as EngineObject)!)) : Scenes.All<T>(false);

    public static IEnumerable<SceneObject> All(bool includeInactive = true) =>
        Scenes.AllObjects(includeInactive).Where(found => !includeInactive || IsShown(found));

    public static IEnumerable<SceneObject> ByName(string name, bool includeInactive = true) =>
        All(includeInactive).Where(found => found.Name == name);

    /// <summary>The first component that is on, else the first one at all.</summary>
    /// <param name="checkOnlySceneObjects">A component that is switched off itself, on an active object, counts as on.</param>
    public static T? Any<T>(bool includeInactive = true, bool checkOnlySceneObjects = true) where T : class
    {
        T? first = null;
        foreach (var found in All<T>(includeInactive))
        {
            if (found is Component component && (checkOnlySceneObjects ? component.Object.IsActiveInHierarchy : component.IsEnabled(checkSceneObject: true))) return found;
            first ??= found;
        }
        return first;
    }

    private static bool IsShown(EngineObject target) => (target.HideFlags & HiddenFlags) == 0;
}
