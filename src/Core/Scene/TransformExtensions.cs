namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Searches, walks and paths in the hierarchy. Inactive objects count; names are compared exactly.</summary>
public static partial class TransformExtensions
{
    /// <summary>The first of that name, a parent before its children.</summary>
    public static Transform? FindRecursive(this Transform transform, string name, bool includeSelf = true) =>
        Walk(transform, depthFirst: true).Skip(includeSelf ? 0 : 1).FirstOrDefault(t => t.Object.Name == name);

    /// <summary>
    /// Visits the transform and all below it, branch by branch or else level by level, until the predicate is true, and
    /// returns where it was.
    /// </summary>
    public static Transform? WalkHierarchy(this Transform transform, Func<Transform, bool> predicate, bool depthFirst = true) =>
        Walk(transform, depthFirst).FirstOrDefault(predicate);

    /// <summary>Visits the transform and all below it.</summary>
    public static void WalkHierarchy(this Transform transform, Action<Transform> action, bool depthFirst = true)
    {
        foreach (var visited in Walk(transform, depthFirst)) action(visited);
    }

    /// <summary>Visits the first component of its type on each object, or all of them.</summary>
    public static void WalkHierarchy<T>(this Transform transform, Action<T> action, bool depthFirst = true, bool allComponents = false) where T : class
    {
        foreach (var visited in Walk(transform, depthFirst))
            foreach (var component in visited.Object.GetComponents<T>().Take(allComponents ? int.MaxValue : 1))
                if ((component as EngineObject).IsAlive())
                    action(component);
    }

    /// <summary>The first one below whose name contains the text or, for a text with "/", whose path from the start on does.</summary>
    public static Transform? FindPartial(this Transform transform, string part, bool depthFirst = false)
    {
        var isPath = part.Contains('/');
        return Walk(transform, depthFirst).Skip(1).FirstOrDefault(t =>
            (isPath ? t.GetHierarchyPath(transform.Parent) + "/" : t.Object.Name).Contains(part, StringComparison.Ordinal));
    }

    /// <summary>The names from below the root down to the transform, joined with "/"; null when the root is not above it.</summary>
    public static string? GetHierarchyPath(this Transform transform, Transform? root = null)
    {
        if (transform == root) return "";
        var path = transform.Object.Name;
        for (var parent = transform.Parent; parent != root; parent = parent.Parent)
        {
            if (parent == null) return null;
            path = $"{parent.Object.Name}/{path}";
        }
        return path;
    }

    /// <summary>Puts the object and all below it on a layer; an unknown one is an error and changes nothing.</summary>
    public static void RecursiveSetLayer(this Transform transform, string layerName)
    {
        if (Layers.Find(layerName) is { } layer) transform.RecursiveSetLayer(layer);
        else EngineLog.Error($"RecursiveSetLayer(): layer \"{layerName}\" does not exist");
    }

    /// <summary>Puts the object and all below it on a layer; an unknown one is an error and changes nothing.</summary>
    public static void RecursiveSetLayer(this Transform transform, int layer)
    {
        if (layer is < 0 or >= Layers.Count) EngineLog.Error($"RecursiveSetLayer(): layer {layer} is out of the valid range [0..31]");
        else transform.WalkHierarchy(t => { t.Object.Layer = layer; });
    }

    /// <summary>Places the object below a parent, neither turned nor scaled.</summary>
    public static void ResetToParent(this Transform transform, Transform? parent, Vector3 position = default) =>
        transform.ResetToParent(parent, position, Quaternion.Identity, Vector3.One);

    /// <summary>Places the object below a parent.</summary>
    public static void ResetToParent(this Transform transform, Transform? parent, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        transform.SetParent(parent, keepWorldPlacement: false);
        transform.LocalPosition = position;
        transform.LocalRotation = rotation;
        transform.LocalScale = scale;
    }

    private static IEnumerable<Transform> Walk(Transform start, bool depthFirst)
    {
        var waiting = new LinkedList<Transform>([start]);
        while (waiting.First is { } next)
        {
            waiting.RemoveFirst();
            yield return next.Value;
            // Read only now: the visitor may have changed them.
            var last = depthFirst ? null : waiting.Last;
            foreach (var child in next.Value.Children)
                last = last == null ? waiting.AddFirst(child) : waiting.AddAfter(last, child);
        }
    }
}
