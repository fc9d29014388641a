using System.Collections;
using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Lets the child paint all parts of a figure at once.</summary>
public sealed class DrawAll : Behaviour
{
    /// <summary>Called by events of the scene.</summary>
    public void PreDrawAllParts(SceneObject target) => RoutineHelper.StartRoutine(DrawAllParts(target));

    private static IEnumerator DrawAllParts(SceneObject target)
    {
        yield return null;
        if (!target.IsAlive) yield break;
        foreach (var part in target.GetComponentsInChildren<ContourDrawable>(includeInactive: true))
        {
            part.DrawingEnabled = true;
            if (part.Object.FindChild(ContourDrawable.DrawingZoneName)?.GetComponent<Renderer>()?.SharedMaterial is { } material)
                material.Color = material.Color.WithAlpha(1);
            else
                EngineLog.Message($"{part.Object.Name} doesn't have DrawingZone", part);
        }
    }
}
