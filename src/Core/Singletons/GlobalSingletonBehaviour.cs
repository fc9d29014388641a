namespace Vuro.ToolKit.Singletons;

/// <summary>
/// A component that is found in the scenes or else made below a shared root that survives their loads. A second one
/// destroys its own scene object when it wakes.
/// </summary>
public abstract class GlobalSingletonBehaviour<T> : Behaviour where T : GlobalSingletonBehaviour<T>
{
    private const string RootName = "_autoGlobal_Singleton";

    private static T? _instance;
    private static bool _destroyed;
    private bool _awaken, isChosen;

    /// <summary>None while the instance is being destroyed or the program quits.</summary>
    public static T? instance
    {
        get => _instance.IsAlive() ? _instance : _destroyed || GameLoop.IsQuitting ? null : Load();
        set => _instance = value;
    }

    /// <summary>Makes sure that there is an instance, on an active object if asked to.</summary>
    public static bool Run(bool forceActivateObject = false)
    {
        var found = instance;
        if (forceActivateObject) found?.Object.SetActive(true);
        return found != null;
    }

    /// <summary>Destroys the instance with its scene object, or the component alone.</summary>
    public static void Release(bool justComponent = false)
    {
        if (_instance.IsAlive() && !_destroyed) Destroy(justComponent ? _instance : _instance.Object);
    }

    /// <summary>Comes once, when this one has become the instance.</summary>
    protected virtual void DoAwake() { }

    /// <summary>Comes at the end of one that was the instance; there is no instance meanwhile.</summary>
    protected virtual void DoDestroy() { }

    protected sealed override void Wake()
    {
        if (_awaken) return;
        _awaken = true;
        if (_instance.IsAlive() && _instance != this)
        {
            Destroy(Object);
            return;
        }
        _instance = (T)this;
        isChosen = true;
        DoAwake();
    }

    protected sealed override void OnDestroy()
    {
        if (_destroyed || !isChosen) return;
        _destroyed = true;
        try
        {
            DoDestroy();
        }
        finally
        {
            if (_instance == this) _instance = null;
            _destroyed = false;
        }
    }

    private static T Load()
    {
        var found = SceneObjects.All<T>(includeInactive: false).FirstOrDefault();
        if (found == null)
        {
            found = (T)new SceneObject($"_autoGlobal_{typeof(T).Name}").AddComponent(typeof(T));
            found.Transform.SetParent(Root().Transform);
        }
        found.WakeOnce();
        return found;
    }

    private static SceneObject Root()
    {
        if (Scenes.Find(RootName) is { } existing) return existing;
        var root = new SceneObject(RootName);
        root.SurviveSceneLoads();
        return root;
    }
}
