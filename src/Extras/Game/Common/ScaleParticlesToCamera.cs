namespace Game;

/// <summary>Makes particles as large on the screen as they were meant to be, however near the camera looks.</summary>
public sealed class ScaleParticlesToCamera : Behaviour
{
    /// <summary>The main camera when empty.</summary>
    public Camera? baseCamComp;

    /// <summary>The camera's size that the particles were made for.</summary>
    public float baseOrthoSize = 768;

    public int delayInFrames;

    protected override void Start() => RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(delayInFrames, Scale));

    private void Scale()
    {
        if (baseCamComp.IsNotAlive()) baseCamComp = Camera.Main;
        if (baseCamComp == null) return;
        var ratio = baseCamComp.OrthographicSize / baseOrthoSize;
        foreach (var particles in Object.GetComponentsInChildren<Particles>())
        {
            particles.SmallestSize *= ratio;
            particles.LargestSize *= ratio;
        }
    }
}
