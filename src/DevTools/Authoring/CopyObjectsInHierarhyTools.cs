namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>Copies objects from one hierarchy to the same places in others that are built like it.</summary>
public sealed class CopyObjectsInHierarhyTools : Component
{
    /// <summary>The top of the hierarchy to copy from.</summary>
    public SceneObject? example;

    public SceneObject[] objects = [], targets = [];

    /// <summary>The names above an object, the nearest first, up to the example.</summary>
    public List<string> GetPath(SceneObject obj)
    {
        var names = new List<string>();
        for (var above = obj.Transform.Parent; above != null && above.Object != example; above = above.Parent) names.Add(above.Object.Name);
        return names;
    }

    /// <exception cref="InvalidOperationException">The target lacks one of the names.</exception>
    public static Transform GetChildByPath(SceneObject target, List<string> path)
    {
        var at = target.Transform;
        foreach (var name in Enumerable.Reverse(path)) at = ChildOf(at, name);
        return at;
    }

    public void CopyMany()
    {
        foreach (var target in targets)
            foreach (var obj in objects)
                CopyObj(target, obj);
    }

    public void CopyObj(SceneObject target, SceneObject obj)
    {
        var clone = obj.Copy(GetChildByPath(target, GetPath(obj)));
        clone.Transform.Rotation = obj.Transform.Rotation;
        if (obj.GetComponent<SkinnedMeshRenderer>() is { } from && clone.GetComponent<SkinnedMeshRenderer>() is { } to) CopySkin(target, from, to);
    }

    /// <summary>Ties a copy to the bones of its own hierarchy.</summary>
    public void CopySkin(SceneObject target, SkinnedMeshRenderer from, SkinnedMeshRenderer to) =>
        to.Bones = [.. from.Bones.Select(bone => bone == null ? null : ChildOf(GetChildByPath(target, GetPath(bone.Object)), bone.Object.Name))];

    private static Transform ChildOf(Transform parent, string name) =>
        parent.Find(name) ?? throw new InvalidOperationException($"'{parent.Object.Name}' has no '{name}'.");
}
