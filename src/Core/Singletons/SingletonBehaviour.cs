namespace Vuro.ToolKit.Singletons;

/// <summary>A component that is found in the scenes or else made on an object that survives their loads.</summary>
public abstract class SingletonBehaviour<T> : Behaviour where T : SingletonBehaviour<T>
{
    private static T? _instance;

    /// <summary>None only while the program quits.</summary>
    public static T? Instance
    {
        get
        {
            if (GameLoop.IsQuitting) return null;
            if (_instance.IsAlive()) return _instance;
            if (SceneObjects.All<T>(includeInactive: false).FirstOrDefault() is { } found)
            {
                EngineLog.Warning($"Object of type {typeof(T).FullName}was found and used as instance.", found);
                return _instance = found;
            }
            var home = new SceneObject($"(singleton) {typeof(T).FullName}");
            home.SurviveSceneLoads();
            return _instance = (T)home.AddComponent(typeof(T));
        }
    }
}
