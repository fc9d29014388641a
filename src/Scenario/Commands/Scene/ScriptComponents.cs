using Vuro.ToolKit.AnimatorsTools;

namespace Vuro.ToolKit.Scenario.Commands;

/// <summary>The components that scripts may add by name. Scripts may come from elsewhere, so they reach no others.</summary>
public static class ScriptComponents
{
    private static readonly List<Type> Types =
    [
        typeof(MeshFilter), typeof(MeshRenderer), typeof(SkinnedMeshRenderer), typeof(SpriteRenderer),
        typeof(BoxCollider), typeof(BoxCollider2D), typeof(MeshCollider), typeof(ClipAnimation), typeof(Animator), typeof(AudioSource),
        typeof(SceneObjectGroup), typeof(AlphaController), typeof(Looker), typeof(VrAnimReplaceTextures),
    ];

    public static void Allow<T>() where T : Component
    {
        if (!Types.Contains(typeof(T))) Types.Add(typeof(T));
    }

    internal static Type? Find(string name) => Types.Find(t => t.Name == name);

    /// <summary>The object's first component of a class of that name, or of one that derives from it.</summary>
    internal static Component? Find(SceneObject target, string name)
    {
        foreach (var component in target.Components)
            for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                if (type.Name == name) return component;
        return null;
    }
}
