using Vuro.Drawing.Kernel;

namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Finds the scene objects that a timeline's clips name.</summary>
public static class ExposedReferenceHelper
{
    /// <summary>
    /// What the player's table says; where it says nothing, an object of the saved name below the player, or else around
    /// it, which is entered in the table.
    /// </summary>
    public static SceneObject? Load(ref ExposedReference exposedReference, TimelineGraph graph, string saveName, SceneObject owner)
    {
        if (exposedReference.Resolve(graph) is { } known) return known;
        if (saveName == "" || (owner.WideSearchChild(saveName) ?? graph.Player.Find(saveName)) is not { } found) return null;
        if (string.IsNullOrEmpty(exposedReference.ExposedName)) exposedReference.ExposedName = saveName;
        graph.SetReference(exposedReference.ExposedName, found);
        return found;
    }
}
