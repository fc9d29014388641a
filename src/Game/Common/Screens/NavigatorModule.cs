namespace Game;

/// <summary>One screen of the game scene. Its object is shown while the screen is, and hidden when it hands over to the next.</summary>
public abstract class NavigatorModule : Behaviour
{
    public enum NavigatorModuleType { Start = 0, Draw = 1, Play = 2, Choose = 3 }

    public event Action<NavigatorModuleType>? OnModuleActivated;

    public abstract NavigatorModuleType ModuleType { get; }

    /// <summary>Lets go of what the screen listens to; comes when its scene ends.</summary>
    public virtual void DeactivateModule() { }

    public void ActivateModule()
    {
        Object.SetActive(true);
        OnModuleActivated.Raise(ModuleType);
    }

    protected override void OnDestroy() => DeactivateModule();
}
