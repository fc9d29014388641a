using Vuro.ToolKit.Scenario.Utils;

namespace Game;

/// <summary>A short name by which a lesson speaks of parts that lie somewhere in the figure.</summary>
public sealed class LessonTarget : SceneObjectGroup
{
    public Transform[] Parts = [];

    public override IEnumerable<Transform> FilteredChildren(Transform? from = null) => Parts;
}
