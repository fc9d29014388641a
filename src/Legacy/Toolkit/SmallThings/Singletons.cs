using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.Legacy;

/// <summary>A component that the program has one of: the first that wakes, or one made when it is first asked for.</summary>
public abstract class LegacySingleton<T> : Behaviour where T : LegacySingleton<T>, new()
{
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance.IsAlive()) return _instance;
            _instance = Scenes.All<T>().FirstOrDefault();
            if (_instance != null) return _instance;
            EngineLog.Warning($"No instance of {typeof(T).Name}, a temporary one is created.".WithTime());
            return _instance = new SceneObject("Temp Instance of " + typeof(T).Name).AddComponent<T>();
        }
    }

    /// <summary>Comes once, when this one has become the instance.</summary>
    public virtual void Init() { }

    public new virtual void Release() => _instance = null;

    protected override void Wake()
    {
        if (_instance.IsAlive() && _instance != this) return;
        _instance = (T)this;
        Init();
    }

    protected override void OnQuit() => _instance = null;
}

/// <summary>An object that the program has one of, made by whichever thread asks first.</summary>
public abstract class ZvObjectSingleton<T> where T : class, new()
{
    private static readonly Lock syncRoot = new();
    private static volatile T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance is { } known) return known;
            lock (syncRoot) return _instance ??= new T();
        }
    }

    public static void Release() => _instance = null;
}
