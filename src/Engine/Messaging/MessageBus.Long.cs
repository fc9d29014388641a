namespace Vuro.Engine;

/// <summary>Messages of three to five arguments.</summary>
public static partial class MessageBus
{
    public static void Subscribe<T1, T2, T3>(string name, Action<T1, T2, T3> handler) => Add(name, handler);
    public static void Subscribe<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> handler) => Add(name, handler);
    public static void Subscribe<T1, T2, T3, T4, T5>(string name, Action<T1, T2, T3, T4, T5> handler) => Add(name, handler);

    public static void Unsubscribe<T1, T2, T3>(string name, Action<T1, T2, T3> handler) => Remove(name, handler);
    public static void Unsubscribe<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> handler) => Remove(name, handler);
    public static void Unsubscribe<T1, T2, T3, T4, T5>(string name, Action<T1, T2, T3, T4, T5> handler) => Remove(name, handler);

    public static void Dispatch<T1, T2, T3>(string name, T1 first, T2 second, T3 third)
    {
        foreach (var handler in Of(name))
            Guard.Run((Call: Fit<Action<T1, T2, T3>>(name, handler), first, second, third), static x => x.Call(x.first, x.second, x.third));
    }

    public static void Dispatch<T1, T2, T3, T4>(string name, T1 first, T2 second, T3 third, T4 fourth)
    {
        foreach (var handler in Of(name))
            Guard.Run((Call: Fit<Action<T1, T2, T3, T4>>(name, handler), first, second, third, fourth), static x => x.Call(x.first, x.second, x.third, x.fourth));
    }

    public static void Dispatch<T1, T2, T3, T4, T5>(string name, T1 first, T2 second, T3 third, T4 fourth, T5 fifth)
    {
        foreach (var handler in Of(name))
            Guard.Run((Call: Fit<Action<T1, T2, T3, T4, T5>>(name, handler), first, second, third, fourth, fifth), static x => x.Call(x.first, x.second, x.third, x.fourth, x.fifth));
    }
}
