using System.Collections.Concurrent;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>Finds methods by name once for each type, so that a message sent every frame costs a look-up and a call.</summary>
internal static class Messages
{
    private static readonly ConcurrentDictionary<(Type Type, string Method), Action<Component, object?>?> Handlers = new();

    public static void Send(SceneObject target, string method, object? argument)
    {
        if (!target.IsAlive) return;
        // Walked by number, since a message a frame must make no garbage.
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsAlive) continue;
            var handler = Handlers.GetOrAdd((component.GetType(), method), static key => Find(key.Type, key.Method));
            if (handler == null) continue;
            try
            {
                handler(component, argument);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, component);
            }
        }
    }

    private static Action<Component, object?>? Find(Type type, string name)
    {
        for (var t = type; t != null && t != typeof(Component); t = t.BaseType)
        {
            var methods = t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(m => m.Name == name && !m.IsGenericMethod && m.GetParameters().Length <= 1).ToList();
            if (methods.Count == 0) continue;
            var plain = methods.Find(m => m.GetParameters().Length == 0);
            var taking = methods.Find(m => m.GetParameters().Length == 1);
            var wanted = taking?.GetParameters()[0].ParameterType;
            var callPlain = plain == null ? null : Bind(type, plain);
            return (component, argument) =>
            {
                if (wanted != null && ArgumentFor(wanted, argument) is { } accepted)
                    taking!.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [accepted], null);
                else callPlain?.Invoke(component);
            };
        }
        return null;
    }

    private static object? ArgumentFor(Type parameter, object? argument) =>
        argument is AnimationEvent animationEvent ? animationEvent.ArgumentFor(parameter)
        : parameter.IsInstanceOfType(argument) ? argument : null;

    private static Action<Component> Bind(Type type, MethodInfo method)
    {
        if (method.ReturnType != typeof(void)) return c => method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, null, null);
        return (Action<Component>)typeof(Messages).GetMethod(nameof(BindTyped), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).Invoke(null, [method])!;
    }

    private static Action<Component> BindTyped<T>(MethodInfo method) where T : Component
    {
        var call = method.CreateDelegate<Action<T>>();
        return c => call((T)c);
    }
}
