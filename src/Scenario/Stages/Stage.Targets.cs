namespace Vuro.ToolKit.Scenario.Stage;


/// <summary>How commands find the objects they work on.</summary>
public partial class Stage
{
    /// <summary>The object of a line: that of the first variable named in its text, else the line's own.</summary>
    protected EngineObject? SubstituteObj(ScenarioEntry entry) =>
        FindVariable(ScenarioPlayer.LocalObjectValues, entry, out var target) ||
        FindVariable(ObjSubstitutes, entry, out target) ||
        FindVariable(ScenarioPlayer.GlobalObjVars, entry, out target) ? target : entry.ObjectData;

    /// <summary>The object of the command's own line.</summary>
    protected T? MainObject<T>() where T : class =>
        Source != null && SubstituteObj(Source) is { IsAlive: true } target ? target as T : null;

    /// <summary>The objects of the command's own line and of the lines indented under it, a group standing for its chosen children.</summary>
    protected IEnumerable<T> GatherObjects<T>(bool includeThis = true, bool includeNested = true, bool useGroup = true) where T : class
    {
        if (Source == null) yield break;
        if (includeThis)
            foreach (var target in IterateGroup<T>(SubstituteObj(Source), useGroup))
                if (target != null) yield return target;
        if (includeNested)
            foreach (var line in Source.TargetLines)
                foreach (var target in IterateGroup<T>(SubstituteObj(line), useGroup))
                    if (target != null) yield return target;
    }

    /// <summary>What one object stands for; none where it, or a child of its group, is no such thing.</summary>
    protected static IEnumerable<T?> IterateGroup<T>(EngineObject? target, bool useGroup) where T : class
    {
        if (!target.IsAlive()) yield break;
        var transform = (target as SceneObject)?.Transform ?? (target as Component)?.Transform;
        if (useGroup && transform?.GetComponent<SceneObjectGroup>() is { } group)
            foreach (var child in group.FilteredChildren())
                yield return ObjOrTfmTo<T>(null, child);
        else yield return ObjOrTfmTo<T>(target, transform);
    }

    /// <summary>The object itself, or its transform, scene object or component of the type asked for.</summary>
    protected static T? ObjOrTfmTo<T>(EngineObject? target, Transform? transform) where T : class =>
        target as T ?? transform as T ?? transform?.Object as T ?? transform?.GetComponent<T>();

    private static bool FindVariable(Dictionary<string, EngineObject?>? variables, ScenarioEntry entry, out EngineObject? target)
    {
        target = null;
        if (variables == null) return false;
        foreach (var (key, value) in variables)
        {
            if (!entry.ValueData.Contains(key, StringComparison.Ordinal)) continue;
            target = value;
            return true;
        }
        return false;
    }
}
