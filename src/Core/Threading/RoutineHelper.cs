using System.Collections;

namespace Vuro.ToolKit.Core.Engine.Threading.Routines;

/// <summary>Runs routines that belong to no component, through scene loads; and makes delayed calls.</summary>
public static class RoutineHelper
{
    private static VoidBehaviour? host;

    public sealed class VoidBehaviour : Behaviour;

    public static Routine StartRoutine(IEnumerator routine)
    {
        if (host.IsNotAlive())
        {
            var home = new SceneObject("__routineHandler");
            home.SurviveSceneLoads();
            host = home.AddComponent<VoidBehaviour>();
        }
        return host.StartRoutine(routine);
    }

    public static void StopRoutine(Routine? routine)
    {
        if (host.IsAlive()) host.StopRoutine(routine);
    }

    /// <summary>A routine, to be started by the caller, that calls back after scaled seconds and never in the starting call.</summary>
    public static IEnumerator WaitThenCallback(float time, Action? callback)
    {
        yield return Wait.Seconds(time);
        callback?.Invoke();
    }

    /// <summary>A routine, to be started by the caller, that calls back after so many frames; for 0 in the starting call.</summary>
    public static IEnumerator WaitThenCallback(int frame, Action? callback)
    {
        for (var i = 0; i < frame; i++) yield return null;
        callback?.Invoke();
    }
}
