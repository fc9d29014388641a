namespace Vuro.Engine;

/// <summary>A loaded scene: its name and its place in the build order.</summary>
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

    /// <summary>False for the place where templates are kept: nothing in it wakes or turns up in searches.</summary>
    internal bool IsAwake { get; }

    public override string ToString() => Name;
}
