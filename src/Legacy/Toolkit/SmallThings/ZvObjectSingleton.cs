namespace Vuro.ToolKit.Legacy;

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
