namespace Vuro.Engine;

/// <summary>
/// Publish and subscribe by event name. Handlers run at once, in the order of their subscription; they may subscribe,
/// unsubscribe or reload the scene meanwhile. Each name has one fixed list of arguments. Main thread only.
/// </summary>
public static partial class MessageBus
{
    // Arrays are replaced, never changed: a running dispatch keeps the subscribers of its beginning.
    private static readonly Dictionary<string, Delegate[]> Handlers = [];

    /// <summary>True while the name has at least one subscriber.</summary>
    public static bool HasSubscribers(string name) => Handlers.ContainsKey(name);

    public static void Subscribe(string name, Action handler) => Add(name, handler);
    public static void Subscribe<T>(string name, Action<T> handler) => Add(name, handler);
    public static void Subscribe<T1, T2>(string name, Action<T1, T2> handler) => Add(name, handler);

    /// <summary>For handlers of any signature, such as those of scripts.</summary>
    public static void Subscribe(string name, Delegate handler) => Add(name, handler);

    public static void Unsubscribe(string name, Action handler) => Remove(name, handler);
    public static void Unsubscribe<T>(string name, Action<T> handler) => Remove(name, handler);
    public static void Unsubscribe<T1, T2>(string name, Action<T1, T2> handler) => Remove(name, handler);
    public static void Unsubscribe(string name, Delegate handler) => Remove(name, handler);

    public static void Dispatch(string name)
    {
        foreach (var handler in Of(name)) Guard.Run(Fit<Action>(name, handler));
    }

    public static void Dispatch<T>(string name, T argument)
    {
        foreach (var handler in Of(name)) Guard.Run((Call: Fit<Action<T>>(name, handler), argument), static x => x.Call(x.argument));
    }

    public static void Dispatch<T1, T2>(string name, T1 first, T2 second)
    {
        foreach (var handler in Of(name))
            Guard.Run((Call: Fit<Action<T1, T2>>(name, handler), first, second), static x => x.Call(x.first, x.second));
    }

    /// <summary>For raisers that know their arguments only while running.</summary>
    public static void DispatchAny(string name, params object?[] arguments)
    {
        foreach (var handler in Of(name)) Guard.Run(handler, Call);

        void Call(Delegate handler)
        {
            // An extension method has its target as the first argument.
            var (target, all) = handler is { Method.IsStatic: true, Target: { } first } ? (null, [first, .. arguments]) : (handler.Target, arguments);
            handler.Method.Invoke(target, System.Reflection.BindingFlags.DoNotWrapExceptions, null, all, null);
        }
    }

    internal static void Clear() => Handlers.Clear();

    private static Delegate[] Of(string name) => Handlers.GetValueOrDefault(name, []);

    private static T Fit<T>(string name, Delegate handler) where T : Delegate =>
        handler as T ?? throw new ArgumentException($"\"{name}\" was raised for {typeof(T)}, but {handler.Method.DeclaringType}.{handler.Method.Name} takes other arguments.");

    /// <summary>One that joins several counts as each of them.</summary>
    private static void Add(string name, Delegate handler) => Handlers[name] = [.. Of(name), .. handler.GetInvocationList()];

    private static void Remove(string name, Delegate handler)
    {
        var list = Of(name).ToList();
        foreach (var one in handler.GetInvocationList()) list.Remove(one);
        if (list.Count == 0) Handlers.Remove(name); else Handlers[name] = [.. list];
    }
}
