namespace Vuro.ToolKit.Legacy;

/// <summary>Holds the scene still until the picture that a system shows at the start is gone.</summary>
public sealed class WaitForSplashScreen : Behaviour
{
    /// <summary>Also switches on what was off before.</summary>
    public bool alwaysEnable;

    public SceneObject?[] objects = [];

    private bool[] states = [];
    private bool isWaiting;

    /// <summary>Whether that picture is gone; a desktop has none.</summary>
    public static Func<bool> IsSplashFinished { get; set; } = static () => true;

    static WaitForSplashScreen() => StaticState.OnReset(static () => IsSplashFinished = static () => true);

    protected override void Wake()
    {
        isWaiting = true;
        Time.Scale = 0;
        states = Array.ConvertAll(objects, static o => o.IsAlive() && o.IsActive);
        foreach (var held in objects)
            if (held.IsAlive()) held.SetActive(false);
    }

    protected override void Update()
    {
        if (!IsSplashFinished()) return;
        GoOn();
        for (var i = 0; i < objects.Length; i++)
            if (objects[i] is { IsAlive: true } held) held.SetActive(alwaysEnable || states[i]);
        Enabled = false;
    }

    // Time must not stand still for ever when the scene ends early.
    protected override void OnDisable() => GoOn();

    private void GoOn()
    {
        if (isWaiting) Time.Scale = 1;
        isWaiting = false;
    }
}
