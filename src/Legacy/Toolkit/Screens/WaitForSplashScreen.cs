using System.Collections;
using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Vuro.ToolKit.Legacy;

/// <summary>Holds the scene still until the picture that a system shows at the start is gone.</summary>
public sealed class WaitForSplashScreen : Behaviour
{
    /// <summary>Also switches on what was off before.</summary>
    public bool alwaysEnable;

    public SceneObject?[] objects = [];

    private Routine? hold;

    /// <summary>Whether that picture is gone; a desktop has none.</summary>
    public static Func<bool> IsSplashFinished { get; set; } = static () => true;

    static WaitForSplashScreen() => StaticState.OnReset(static () => IsSplashFinished = static () => true);

    protected override void Wake() => hold = RoutineHelper.StartRoutine(Hold());

    protected override void OnDestroy() => hold?.Stop();

    /// <summary>Time must not stand still for ever, whether this object sleeps or its scene ends early.</summary>
    private IEnumerator Hold()
    {
        Time.Scale = 0;
        var states = Array.ConvertAll(objects, static o => o.IsAlive() && o.IsActive);
        foreach (var held in objects)
            if (held.IsAlive()) held.SetActive(false);
        try
        {
            do yield return null;
            while (!IsSplashFinished());
        }
        finally
        {
            Time.Scale = 1;
            for (var i = 0; i < objects.Length; i++)
                if (objects[i] is { IsAlive: true } held) held.SetActive(alwaysEnable || states[i]);
            Enabled = false;
        }
    }
}
