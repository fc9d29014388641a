namespace Vuro.Engine;

/// <summary>A loaded scene: its name, its place in the build order and its root objects.</summary>
public sealed class Scene
{
    internal readonly List<SceneObject> RootList = [];

    internal Scene(string name, int buildIndex, bool isAwake = true)
    {
        Name = name;
        BuildIndex = buildIndex;
        IsAwake = isAwake;
    }

    public string Name { get; }
    public int BuildIndex { get; }
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>False for the place where templates are kept: nothing in it wakes or turns up in searches.</summary>
    internal bool IsAwake { get; }

    public override string ToString() => Name;
}
