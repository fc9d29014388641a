namespace Vuro.Engine;

/// <summary>Runs one callback so that its failure is logged and stops nothing else.</summary>
public static class Guard
{
    public static void Run<T>(T target, Action<T> callback)
    {
        try
        {
            callback(target);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, target as EngineObject);
        }
    }

    public static void Run(Action callback) => Run(callback, static c => c());
}
