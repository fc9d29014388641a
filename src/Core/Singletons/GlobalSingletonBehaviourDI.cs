namespace Vuro.ToolKit.Singletons;

/// <summary>A component that only the container makes. To ask for it before that is an error; after its end there is none.</summary>
public abstract class GlobalSingletonBehaviourDI<T> : Behaviour where T : GlobalSingletonBehaviourDI<T>
{
    private static readonly string TypeName = typeof(T).FullName!;
    private static T? _instance;
    private bool _awaken;

    static GlobalSingletonBehaviourDI() => StaticState.OnReset(() => _instance = null);

    public static T? instance
    {
        get => _instance == null ? throw new NullReferenceException($"Type {TypeName} not installed in Injection")
            : _instance.IsAlive() ? _instance : null;
        set => _instance = value;
    }

    /// <summary>Tells whether the instance is there, and activates its object if asked to.</summary>
    public static bool Run(bool forceActivateObject = false)
    {
        var found = instance;
        if (forceActivateObject) found?.Object.SetActive(true);
        return found != null;
    }

    /// <summary>Comes once, when this one has become the instance.</summary>
    protected virtual void DoAwake() { }

    /// <summary>Comes at the end of the instance.</summary>
    protected virtual void DoDestroy() { }

    protected sealed override void Wake()
    {
        EngineLog.Message($"{TypeName} :awake");
        if (_awaken) return;
        _awaken = true;
        if (_instance.IsAlive() && _instance != this) return;
        _instance = (T)this;
        Guard.Run(Object, static o => o.SurviveSceneLoads());
        try
        {
            DoAwake();
            EngineLog.Message($"instance of {TypeName} {Object.Name}");
        }
        catch (Exception e)
        {
            EngineLog.Error($"error DoAwake at {TypeName}", this);
            EngineLog.Exception(e, this);
        }
    }

    protected sealed override void OnDestroy()
    {
        if (_instance == this) DoDestroy();
    }
}
