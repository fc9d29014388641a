namespace Vuro.Engine;

/// <summary>
/// Raises events. One listener that fails is logged, and neither the others nor whoever raised the event hear of it.
/// </summary>
public static class Listeners
{
    public static void Raise(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard.Run(listener);
    }

    public static void Raise<T>(this Action<T>? listeners, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard.Run(argument, listener);
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        listeners.CallEach((first, second), static (call, x) => call(x.first, x.second));

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third) =>
        listeners.CallEach((first, second, third), static (call, x) => call(x.first, x.second, x.third));

    public static void Raise<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? listeners, T1 first, T2 second, T3 third, T4 fourth) =>
        listeners.CallEach((first, second, third, fourth), static (call, x) => call(x.first, x.second, x.third, x.fourth));

    public static void Raise(this EventHandler? listeners, object? sender, EventArgs args) =>
        listeners.CallEach((sender, args), static (call, x) => call(x.sender, x.args));

    public static void Raise<T>(this EventHandler<T>? listeners, object? sender, T args) =>
        listeners.CallEach((sender, args), static (call, x) => call(x.sender, x.args));

    /// <summary>For events of any other kind.</summary>
    public static void CallEach<TListener>(this TListener? listeners, Action<TListener> call) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard.Run(listener, call);
    }

    /// <summary>The same where it happens so often that the call must leave nothing to collect.</summary>
    public static void CallEach<TListener, T>(this TListener? listeners, T arguments, Action<TListener, T> call) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Guard.Run((listener, arguments, call), static x => x.call(x.listener, x.arguments));
    }
}
