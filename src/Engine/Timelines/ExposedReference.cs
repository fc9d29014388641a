namespace Vuro.Engine;

/// <summary>A scene object that a clip names; each player has a table that says which one it is.</summary>
public struct ExposedReference
{
    /// <summary>The name in the players' tables.</summary>
    public string ExposedName;

    public readonly SceneObject? Resolve(TimelineGraph graph) => graph.GetReference(ExposedName);
}
